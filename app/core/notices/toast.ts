export interface ToastHandle {
  show(text: string, milliseconds?: number): void;
}

/** The application's one toast; null while it isn't mounted. */
export let ToastRef: ToastHandle | null = null;

export function setToastRef(toast: ToastHandle | null): void {
  ToastRef = toast;
}
