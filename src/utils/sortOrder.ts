/** How the server is told to sort a list. Empty where the client has chosen nothing. */
export type SortOrder = 'Ascending' | 'Descending' | 'Default order' | '';
