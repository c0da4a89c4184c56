import { StyleSheet, View } from 'react-native';
import { ButtonWithRightArrow, TouchableText } from '@/components/views';
import { palette } from '@/core/theme';

interface Props {
  isDisabled: boolean;
  onContinue: () => void;
  /** Without it the button takes the whole width. */
  onForgotPassword?: () => void;
}

export function ContinueRow({ isDisabled, onContinue, onForgotPassword }: Props) {
  return (
    <View style={styles.row}>
      {onForgotPassword && (
        <TouchableText text="Forgot Password?" textStyle={styles.link} onPress={onForgotPassword} />
      )}
      <ButtonWithRightArrow
        title="Continue"
        disabled={isDisabled}
        onPress={onContinue}
        buttonStyle={[styles.button, !onForgotPassword && styles.wide]}
        textStyle={styles.title}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 8,
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 24,
  },
  link: { color: palette.navyTwo },
  button: { height: 48 },
  wide: { flex: 1 },
  title: { fontSize: 16 },
});
