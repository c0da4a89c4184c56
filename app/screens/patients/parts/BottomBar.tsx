/*
 * Puts a single button into a bordered bar and hands the bar's height to useKeepSnackbarAbove.
 */
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '@/components/Button';
import { useKeepSnackbarAbove } from '@/components/notices/snackbarClearance';
import { palette } from '@/core/theme';

/**
 * Nothing measures the bar, so a change to its padding or border has to be carried into this
 * number.
 */
const HEIGHT = 73;

/** The one button at the bottom of a page or a sheet. */
export function BottomBar(button: ButtonProps) {
  useKeepSnackbarAbove(HEIGHT);
  return (
    <View style={styles.bar}>
      <Button {...button} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: 25,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
});
