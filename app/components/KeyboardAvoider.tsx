import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { Keyboard, type StyleProp, View, type ViewStyle } from 'react-native';

interface Props {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Extra room above the keyboard. */
  offset?: number;
}

/**
 * Pads itself by what the keyboard covers of it. It measures its place in the window, so it is right
 * below a header, in a modal, and where the system has already made the window smaller.
 */
export function KeyboardAvoider({ children, style, offset = 0 }: Props) {
  const view = useRef<View>(null);
  const keyboardTop = useRef<number | null>(null);
  const [covered, setCovered] = useState(0);

  const measure = useCallback(() => {
    const top = keyboardTop.current;
    if (top === null) {
      setCovered(0);
      return;
    }
    // Not `measureInWindow`: on Android that leaves out the status bar, and the keyboard's place doesn't.
    view.current?.measure((_x, _y, _width, height, _pageX, pageY) =>
      setCovered(Math.max(0, pageY + height + offset - top)),
    );
  }, [offset]);

  useEffect(() => {
    const show = (event: { endCoordinates: { screenY: number } }) => {
      // A keyboard that fades in reports no place of its own on some devices.
      keyboardTop.current = event.endCoordinates.screenY || null;
      measure();
    };
    const hide = () => {
      keyboardTop.current = null;
      measure();
    };
    // One of the two systems reports the keyboard before it moves, the other only afterwards.
    const subscriptions = [
      Keyboard.addListener('keyboardWillShow', show),
      Keyboard.addListener('keyboardDidShow', show),
      Keyboard.addListener('keyboardWillHide', hide),
      Keyboard.addListener('keyboardDidHide', hide),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [measure]);

  return (
    <View ref={view} style={[style, { paddingBottom: covered }]} onLayout={measure}>
      {children}
    </View>
  );
}
