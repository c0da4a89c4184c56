import { memo, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { restsOffScreen } from '@/platform/offScreen';
import { Pressable } from '@/platform/pressable';
import { usePrescription } from '../frame/prescriptionState';
import { useStepScroll } from '../frame/stepScroll';
import { summaryOf } from './cards';
import type { DropdownTextInputHandle } from './DropdownTextInput';
import { type CardSetting, DrugForm } from './DrugForm';
import { type RowKey, removeDrug, toggleCard } from './edits';

export interface DrugViewHandle {
  /** Opens the card first, if it is folded. */
  drugInputFocus: () => void;
}

interface Props extends CardSetting {
  rowKey: RowKey;
  /** Its position in the whole list, removed drugs included. */
  mainIndex: number;
  /** It has just been added, and is brought into view. */
  isNew: boolean;
  ref?: Ref<DrugViewHandle>;
}

/** One drug, folded to two lines or open. It reads its own row, so typing redraws no other card. */
export const DrugView = memo(function DrugView({
  rowKey,
  mainIndex,
  isNew,
  ref,
  ...setting
}: Props) {
  const row = usePrescription(({ medication }) =>
    medication[mainIndex]?.rowKey === rowKey
      ? medication[mainIndex]
      : medication.find((one) => one.rowKey === rowKey),
  );
  const isOpen = !row?.isClose;
  const nameInput = useRef<DropdownTextInputHandle>(null);
  const isFocusWanted = useRef(false);
  useEffect(() => {
    if (isOpen && isFocusWanted.current) nameInput.current?.focusInput();
    isFocusWanted.current = false;
  }, [isOpen]);
  useImperativeHandle(ref, () => ({
    drugInputFocus: () => {
      isFocusWanted.current = !isOpen;
      if (isOpen) nameInput.current?.focusInput();
      else toggleCard(rowKey);
    },
  }));
  const card = useRef<View>(null);
  const isUnseen = useRef(isNew);
  const { scrollToView } = useStepScroll();
  if (!row) return null;

  const number = `Drug ${mainIndex + 1}`;
  const title = (!isOpen && row.drug_name) || number;
  const summary = isOpen ? '' : summaryOf(row);
  const toggle = () => toggleCard(rowKey);
  return (
    <View
      ref={card}
      role="group"
      accessibilityLabel={number}
      style={[styles.card, isOpen ? styles.open : styles.folded]}
      onLayout={() => {
        if (isUnseen.current) scrollToView(card.current);
        isUnseen.current = false;
      }}
    >
      <View style={styles.header}>
        <Pressable accessible={false} tabIndex={-1} style={styles.titles} onPress={toggle}>
          <Text variant="secondary">{title}</Text>
          {summary !== '' && <Text variant="caption">{summary}</Text>}
        </Pressable>
        <IconButton
          icon="trash-can-outline"
          label={`Delete ${row.drug_name || number}`}
          size={20}
          onPress={() => removeDrug(rowKey)}
        />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${isOpen ? 'Collapse' : 'Expand'} ${row.drug_name || number}`}
          aria-expanded={isOpen}
          style={styles.chevron}
          onPress={toggle}
        >
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
        </Pressable>
      </View>
      {isOpen && <DrugForm {...setting} row={row} nameInput={nameInput} />}
    </View>
  );
});

const styles = StyleSheet.create({
  // As wide as the section, so that the shadows of its lists stay inside it.
  card: {
    marginHorizontal: -16,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
  },
  open: { ...restsOffScreen(600) },
  folded: { ...restsOffScreen(58) },
  header: { minHeight: 56, flexDirection: 'row', alignItems: 'center', marginRight: -10 },
  titles: { flex: 1, gap: 2, paddingVertical: 10 },
  chevron: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
