/** Whether contacts and groups may have changed since the recipients were loaded. */
let reloadOnNextOpen = false;

/** Has the recipients loaded again when their picker opens next. */
export function fetchAfterReentry(): void {
  reloadOnNextOpen = true;
}

export const areRecipientsStale = (): boolean => reloadOnNextOpen;

export function markRecipientsFresh(): void {
  reloadOnNextOpen = false;
}
