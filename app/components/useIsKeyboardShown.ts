/*
 * Tells whether the keyboard is up by following its show and hide events; one already open at
 * mount counts as hidden until the next event.
 */
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

export function useIsKeyboardShown(): boolean {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => setIsShown(true));
    const hidden = Keyboard.addListener('keyboardDidHide', () => setIsShown(false));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return isShown;
}
