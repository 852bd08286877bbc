/** Phones' modals do this themselves. */
export { Fragment as OwnLists } from 'react';
