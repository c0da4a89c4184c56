import { StyleSheet } from 'react-native';
import { BottomBar } from '@/components/BottomBar';
import { Button, type ButtonProps } from '@/components/Button';

/** The one button at the bottom of a page or a sheet. */
export function BottomButton(button: ButtonProps) {
  return (
    <BottomBar style={styles.bar}>
      <Button {...button} />
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 25 },
});
