import type { Text } from 'react-native';

export interface ScreenReader {
  /** Speaks a message that comes up beside what is being read, after what is being said. */
  announce(text: string): void;
  /** Goes on reading at a text, for one that lies over what was being read. It must be visible by now. */
  readFrom(text: Text | null): void;
}
