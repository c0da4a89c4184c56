/**
 * A doctor's procedures have changed. Its arguments: whether to mark a procedure, its id, whether to
 * choose it, and the position to choose where there is none.
 */
export const FETCH_LIST_AGAIN = 'Fetch_list_again';
