import { Keyboard, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/components/Text';
import { roundMoney, rupees } from '@/core/money';
import { showSnackBar } from '@/core/notices/snackbar';
import { withDecimalPoint } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { FieldWithLeftText } from './FieldWithLeftText';

export const DISCOUNT_TOO_HIGH = 'Discount cannot be more than 100%';

interface Props {
  value?: string;
  onChangeText: (text: string) => void;
  handleOnFocus?: () => void;
  /** After a chip it gets the new percentage. */
  handleOnBlur?: (percentage?: number) => void;
  error?: string;
  editable?: boolean;
  styleAdditional?: StyleProp<ViewStyle>;
  showPatientField?: boolean;
  discountedAmount?: string | number;
}

/** A percentage, typed or added up from chips. The owner checks it and works out every amount. */
export function DiscountField({
  value = '',
  onChangeText,
  handleOnFocus,
  handleOnBlur,
  error = '',
  editable = true,
  styleAdditional,
  showPatientField = false,
  discountedAmount = '',
}: Props) {
  const add = (step: number) => {
    Keyboard.dismiss();
    const sum = roundMoney((Number.parseFloat(value) || 0) + step);
    if (sum > 100) return showSnackBar(DISCOUNT_TOO_HIGH, palette.lightRed);
    onChangeText(String(sum));
    handleOnBlur?.(sum);
  };

  return (
    <View style={styles.field}>
      <FieldWithLeftText
        accessibilityLabel="Discount %"
        heading="Discount %"
        placeholder="Enter Discount (optional)"
        value={value}
        error={error}
        editable={editable}
        selectTextOnFocus={false}
        styleAdditional={styleAdditional}
        onChangeText={(text) => onChangeText(withDecimalPoint(text))}
        handleOnFocus={handleOnFocus}
        handleOnBlur={handleOnBlur}
      />
      <View style={styles.chips}>
        {[5, 10, 15].map((step) => (
          <Pressable
            key={step}
            repeats
            accessibilityRole="button"
            accessibilityLabel={`+ ${step}%`}
            disabled={!editable}
            hitSlop={{ top: 6, bottom: 6 }}
            style={({ pressed }) => [styles.chip, (pressed || !editable) && styles.faint]}
            onPress={() => add(step)}
          >
            <Text variant="badge" style={styles.step} text={`+ ${step}%`} />
          </Pressable>
        ))}
      </View>
      {showPatientField && error === '' && (
        <Text
          variant="caption"
          text={`Discounted Fees Seen By Patient: ${rupees(discountedAmount)}`}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  chips: { flexDirection: 'row', gap: 8 },
  chip: {
    minHeight: 32,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: palette.primary,
  },
  step: { color: palette.navyTwo },
  faint: { opacity: 0.5 },
});
