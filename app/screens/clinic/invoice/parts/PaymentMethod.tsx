/*
 * Draws the method, reference and amount of one payment, with buttons to delete it or add another.
 * The values belong to the owner: typing and choosing are reported through callbacks and come back
 * as props. Kept here are just whether the list is open and whether the method is being typed by
 * hand. The method field serves both ways, covered by a button that opens the list, or free for
 * typing once the entry for others is chosen.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { DropDownInput, type DropDownInputHandle } from '@/components/form/DropDownInput';
import type { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { TextEntry } from '@/components/form/TextEntry';
import { Icon, type IconName } from '@/components/Icon';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { OTHERS, type PaymentMethodEntry } from '../payments';

const CHOOSE = 'Select Payment Method';

interface Props {
  /**
   * The first entry stands for no choice: it is drawn grey, and choosing it reports an empty
   * method.
   */
  paymentMethods?: readonly PaymentMethodEntry[];
  paymentMethod?: string;
  onChangePaymentMethod?: (method: string) => void;
  transactionId?: string;
  onChangeTransactionId?: (id: string) => void;
  /**
   * Text while it is being typed, a number once it is stored or worked out.
   */
  amount?: string | number;
  amountError?: string;
  /** Gets whatever is typed: the owner decides what is an amount. */
  onChangeAmount?: (text: string) => void;
  onDelete?: () => void;
  onClickPlus?: () => void;
  showPlus?: boolean;
  hideDelete?: boolean;
  /**
   * Locks the three fields and the method button, and leaves the list out.
   */
  isDisabled?: boolean;
  /** The method stands in a plain box, without its list. */
  showPlaneInputField?: boolean;
  accessibilityLabel?: string;
}

/** One payment taken at the clinic. It shows what it is given and reports each change. */
export function PaymentMethod({
  paymentMethods = [],
  paymentMethod = '',
  onChangePaymentMethod = emptyFunction,
  transactionId = '',
  onChangeTransactionId = emptyFunction,
  amount = '',
  amountError = '',
  onChangeAmount = emptyFunction,
  onDelete = emptyFunction,
  onClickPlus = emptyFunction,
  showPlus = false,
  hideDelete = false,
  isDisabled = false,
  showPlaneInputField = false,
  accessibilityLabel,
}: Props) {
  // Set by a press and also by the list itself, through getDropDownStatus, so that the arrow stays
  // right when the list closes by other means.
  const [isOpen, setIsOpen] = useState(false);
  const [isOthers, setIsOthers] = useState(false);
  const list = useRef<DropDownInputHandle>(null);
  const methodField = useRef<FloatingTitleTextInputField>(null);
  // The field can be typed in only after the render that sets isOthers, so the focus has to wait
  // for this effect. On mounting isOthers is false and no focus is taken.
  useEffect(() => {
    if (isOthers) methodField.current?.focus();
  }, [isOthers]);

  const pressMethod = () => {
    Keyboard.dismiss();
    // In this mode the button is a cross. It empties the method and goes back to choosing, and the
    // list opens only at the next press.
    if (isOthers) {
      setIsOthers(false);
      onChangePaymentMethod('');
      return;
    }
    if (isOpen) list.current?.closeDropDown();
    else list.current?.openDropDown();
    setIsOpen(!isOpen);
  };
  const choose = (index: number) => {
    // The index counts within paymentMethods, so the list has to be given that same array in the
    // same order.
    const { label } = paymentMethods[index];
    setIsOthers(label === OTHERS);
    // Choosing others also reports an empty method, so that the field starts blank and the owner
    // never gets the entry's label as a method.
    onChangePaymentMethod(index === 0 || label === OTHERS ? '' : label);
  };

  const hasList = !showPlaneInputField;
  // While the button lies over the field, the field is hidden from screen readers, which would
  // otherwise meet the method twice. The plain box has no button and is read itself.
  const isCovered = hasList && !isOthers;
  // For the reference and the amount. The method field has a stricter rule of its own, as it can
  // be edited only when typed by hand.
  const field = { isEditable: !isDisabled, textInputStyles: isDisabled && styles.grey };
  const arrow = isOpen ? 'chevron-up' : 'chevron-down';
  return (
    <View role="group" accessibilityLabel={accessibilityLabel} style={styles.row}>
      <View>
        <View aria-hidden={isCovered}>
          <TextEntry
            ref={methodField}
            title={isOthers ? 'Specify Others' : CHOOSE}
            value={paymentMethod}
            onChange={onChangePaymentMethod}
            isEditable={isOthers && !isDisabled}
            otherTextInputProps={{ autoCapitalize: 'words', readOnly: !isOthers }}
            containerStyle={hasList && !isDisabled && styles.white}
            textInputStyles={[styles.besideArrow, field.textInputStyles]}
          />
        </View>
        {hasList && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={
              isOthers ? 'Clear the method' : [CHOOSE, paymentMethod].filter(Boolean).join(', ')
            }
            aria-expanded={isOthers ? undefined : isOpen}
            disabled={isDisabled}
            style={[styles.touch, isOthers && styles.crossOnly]}
            onPress={pressMethod}
          >
            <Icon
              name={isOthers ? 'close' : arrow}
              size={22}
              color={isDisabled ? palette.warmGrey12 : palette.navyTwo}
            />
          </Pressable>
        )}
      </View>
      <TextEntry
        {...field}
        title="Transaction/Reference ID"
        value={transactionId}
        onChange={onChangeTransactionId}
        otherTextInputProps={{ autoCapitalize: 'none' }}
      />
      <TextEntry
        {...field}
        title="Amount"
        keyboardType="decimal-pad"
        value={String(amount)}
        error={amountError}
        onChange={onChangeAmount}
      />
      {(!hideDelete || showPlus) && (
        <View style={styles.buttons}>
          {!hideDelete && <Disc {...discs.delete} onPress={onDelete} />}
          {showPlus && <Disc {...discs.add} onPress={onClickPlus} />}
        </View>
      )}
      {hasList && !isDisabled && (
        <DropDownInput
          ref={list}
          data={paymentMethods}
          top={0}
          hideSelectedView
          makeFirstItemGray
          listStyle={styles.list}
          getDropDownStatus={setIsOpen}
          onPress={choose}
        />
      )}
    </View>
  );
}

interface DiscLook {
  label: string;
  icon: IconName;
  color: string;
  backgroundColor: string;
}

const discs: Record<'delete' | 'add', DiscLook> = {
  delete: {
    label: 'Delete payment',
    icon: 'delete-outline',
    color: palette.red2,
    backgroundColor: palette.lightRed2,
  },
  add: {
    label: 'Add payment',
    icon: 'plus',
    color: palette.white,
    backgroundColor: palette.primary,
  },
};

/**
 * Calls onPress without the press event, so the owner's callback is run with no arguments.
 */
function Disc({
  label,
  icon,
  color,
  backgroundColor,
  onPress,
}: DiscLook & { onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={4}
      style={({ pressed }) => [styles.disc, { backgroundColor }, pressed && styles.pressed]}
      onPress={() => onPress()}
    >
      <Icon name={icon} size={22} color={color} />
    </Pressable>
  );
}

/**
 * The touch area spans the whole field, so that a press anywhere opens the list. As a cross it
 * shrinks to 50, the same width the text keeps free on its right, and the rest of the field can be
 * tapped for typing.
 */
const styles = StyleSheet.create({
  row: { gap: 4 },
  white: { backgroundColor: palette.white },
  grey: { color: palette.brownishGrey },
  besideArrow: { paddingRight: 50 },
  touch: {
    position: 'absolute',
    top: 4,
    right: 0,
    width: '100%',
    height: 56,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingRight: 14,
  },
  crossOnly: { width: 50 },
  list: { height: 170, overflow: 'hidden' },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 12 },
  disc: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  pressed: { opacity: 0.6 },
});
