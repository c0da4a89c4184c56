export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

export interface SystemAlert {
  /**
   * Shows the system's own alert above everything else. Every button closes it; without buttons it
   * has "OK". Android shows three at most. Only a `cancelable` one also goes with the back key or a
   * tap outside, and on iOS none does.
   */
  showAlert(
    title: string,
    message?: string,
    buttons?: AlertButton[],
    options?: { cancelable?: boolean },
  ): void;
}
