import { useEffect } from 'react';
import { Keyboard } from 'react-native';

/**
 * For what waits until an input is left. Android's back key closes the keyboard and leaves the input in
 * use, which suits a list of suggestions, but whoever is done typing a number does nothing more.
 */
export function useEndOfTyping(isTyping: boolean): void {
  useEffect(() => {
    if (!isTyping) return;
    const hidden = Keyboard.addListener('keyboardDidHide', Keyboard.dismiss);
    return () => hidden.remove();
  }, [isTyping]);
}
