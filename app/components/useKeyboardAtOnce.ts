import { useEffect } from 'react';
import {
  codegenNativeCommands,
  type HostInstance,
  Keyboard,
  Platform,
  TextInput,
} from 'react-native';

const EVERY_MS = 100;
const TRIES = 10;

interface Commands {
  focus(input: HostInstance): void;
}

/**
 * For a field that takes the focus by itself. Android shows no keyboard before the window around has the focus too,
 * which it tells nobody. So the keyboard is asked for until it comes; with one attached it never does.
 */
export function useKeyboardAtOnce(isWanted: boolean): void {
  useEffect(() => {
    if (!isWanted || Platform.OS !== 'android') return;
    const { focus } = codegenNativeCommands<Commands>({ supportedCommands: ['focus'] });
    let tries = 0;
    const asking = setInterval(() => {
      const input = TextInput.State.currentlyFocusedInput();
      if (input) focus(input);
      if (++tries === TRIES) clearInterval(asking);
    }, EVERY_MS);
    const shown = Keyboard.addListener('keyboardDidShow', () => clearInterval(asking));
    return () => {
      clearInterval(asking);
      shown.remove();
    };
  }, [isWanted]);
}
