import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Checkbox } from '@/components/form/Checkbox';
import { ErrorLine } from '@/components/form/ErrorLine';
import { Icon, type IconName } from '@/components/Icon';
import { Text, textStyle } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { integerRegex } from '@/core/constants';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { ReviewParams } from '../params';
import { isOnlineAppointment, isValidPartial, type Method, offersPartial } from './bill';
import type { Quote } from './useQuote';

const tiles: { method: Method; label: string; icon: IconName }[] = [
  { method: 'online', label: 'Online via NVR', icon: 'cellphone-message' },
  { method: 'cash', label: 'By Cash', icon: 'cash-multiple' },
];

export function PaymentMethod({ quote, params }: { quote: Quote; params: ReviewParams }) {
  const { bill, terms, isPartial } = quote;
  const hasPartial = offersPartial(bill, terms.method, params);
  const takesCash = !isOnlineAppointment(params);
  return (
    <View style={styles.block}>
      <View style={styles.heading}>
        <Text variant="secondary" accessibilityRole="header" text="Payment Method" />
        {hasPartial && (
          <Checkbox text="Partial Payment" value={isPartial} onToggle={quote.togglePartial} />
        )}
      </View>
      {hasPartial && isPartial && <PartialAmount quote={quote} />}
      <View accessibilityRole="radiogroup" style={styles.row}>
        {tiles
          .filter(({ method }) => takesCash || method === 'online')
          .map(({ method, label, icon }) => {
            const isChosen = method === terms.method;
            return (
              <Pressable
                key={method}
                accessibilityRole="radio"
                accessibilityLabel={label}
                aria-checked={isChosen}
                style={[styles.tile, isChosen ? styles.chosen : styles.dimmed]}
                onPress={() => {
                  Keyboard.dismiss();
                  quote.chooseMethod(method);
                }}
              >
                <Icon name={icon} size={28} />
                <Text variant="strong" text={label} />
                {isChosen && (
                  <Icon name="check-circle" size={20} color={palette.primary} style={styles.tick} />
                )}
              </Pressable>
            );
          })}
      </View>
    </View>
  );
}

function PartialAmount({ quote: { bill, terms, applyPartial } }: { quote: Quote }) {
  const [typed, setTyped] = useState(terms.partial > 0 ? String(terms.partial) : '');
  const isValid = isValidPartial(typed, bill);
  const hasFailed = typed !== '' && !isValid;
  return (
    <View style={styles.partial}>
      <View style={styles.row}>
        <TextInput
          accessibilityLabel="Partial amount"
          placeholder="Enter Your Amount"
          placeholderTextColor={palette.warmGrey}
          keyboardType="number-pad"
          value={typed}
          style={[textStyle('input'), styles.input, hasFailed && styles.failed]}
          onChangeText={(text) => (text === '' || integerRegex.test(text)) && setTyped(text)}
        />
        <Button
          variant="secondary"
          title="APPLY"
          disabled={!isValid}
          style={styles.apply}
          onPress={() => {
            Keyboard.dismiss();
            void applyPartial(Math.trunc(Number(typed)));
          }}
        />
      </View>
      {hasFailed && (
        <ErrorLine text="Partial amount should be more than 0 and less than consultation fees" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 12 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  tile: {
    flex: 1,
    height: 76,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.warmGrey12,
  },
  chosen: { borderColor: palette.primary, backgroundColor: palette.selectedFilterBG },
  dimmed: { opacity: 0.65 },
  tick: { position: 'absolute', top: 6, right: 6 },
  partial: { gap: 4 },
  input: {
    flex: 1,
    minWidth: 0,
    height: 48,
    paddingHorizontal: 15,
    paddingVertical: 0,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey12,
  },
  failed: { borderColor: palette.red2 },
  apply: { width: 100, height: 44, paddingHorizontal: 0 },
});
