/*
 * Wraps the shared button with a width taken from the window.
 */
import { StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { useWindowSize } from '@/components/useWindowSize';

interface Props {
  title: string;
  disabled: boolean;
  onPress: () => void;
}

/** Sends a code on the older way in. */
export function SubmitButton(props: Props) {
  const { screenWidth, isTablet } = useWindowSize();
  // A phone leaves 200 free in all: a screen of 390 gives a button of 190.
  const width = isTablet ? 400 : screenWidth - 200;
  return <Button {...props} style={[styles.button, { width }]} />;
}

const styles = StyleSheet.create({
  button: { height: 50, marginTop: 12, alignSelf: 'center' },
});
