import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '@/components/Button';

export interface FilterButton {
  title: string;
  onPress: () => void;
  disabled?: boolean;
}

interface Props {
  quiet: FilterButton;
  main: FilterButton;
  buttonStyle?: StyleProp<ViewStyle>;
}

/** The foot of a filter sheet, and of a calendar that takes the place of its panes. */
export function FilterButtons({ quiet, main, buttonStyle }: Props) {
  const style = [styles.button, buttonStyle];
  return (
    <View style={styles.row}>
      <Button {...quiet} variant="secondary" style={style} onPress={() => quiet.onPress()} />
      <Button {...main} style={style} onPress={() => main.onPress()} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, paddingTop: 16 },
  button: { height: 44, minWidth: 120 },
});
