/** For the content of a modal. Its lists would otherwise count as parts of the list from which it was opened. */
// @ts-expect-error The package has no types.
export { VirtualizedListContextResetter as OwnLists } from 'react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListContext';
