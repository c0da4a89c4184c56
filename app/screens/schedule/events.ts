/**
 * A doctor's procedures have changed. Its arguments: whether to mark a procedure, its id, whether to
 * choose it, and the position to choose where there is none.
 */
export const FETCH_LIST_AGAIN = 'Fetch_list_again';

/** A consultation type's settings may have changed. Its argument: the key of the route that did it. */
export const SETTINGS_SAVED = 'Settings_saved';
