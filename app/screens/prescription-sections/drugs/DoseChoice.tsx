import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DrugChoices } from '@/screens/prescription/drugList';
import type { DrugRow } from '@/screens/prescription/drugRows';
import { ChosenBox, OpenChoices } from '../frame/Choices';
import { LineBox } from '../frame/LineBox';
import { markTemplateChanged } from '../frame/prescriptionState';
import { finishTyping } from '../frame/typing';
import type { DoseField } from './doses';
import { changeDrugRow } from './edits';

interface Props {
  field: DoseField;
  row: DrugRow;
  choices: DrugChoices;
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
}

/** A list field of a drug card. Its entry "Custom" turns the box into a text field. */
export function DoseChoice({ field, row, choices, isOpen, setIsOpen }: Props) {
  const { name, custom } = field;
  const { rowKey } = row;
  const entries = field.entries(choices);
  const value = field.value(row);
  const [picked, setPicked] = useState<number>();
  const [wasUnlisted] = useState(() => !!custom?.showsUnlisted && !entries.includes(value));
  const isCustom = picked === undefined ? wasUnlisted : custom?.isEntry(entries[picked]);

  // A keyboard that finds another text than it wrote writes its word once more. So the field shows what was typed until
  // it is left, and the row has from the first key on what is made of it.
  const [typed, setTyped] = useState<string>();

  const pick = (position: number) => {
    const isTyped = custom?.isEntry(entries[position]);
    if (!isTyped) finishTyping();
    changeDrugRow(rowKey, (now) =>
      custom && isTyped ? custom.type('', now) : field.pick(position, now, choices),
    );
    markTemplateChanged();
    setPicked(position);
    setTyped(undefined);
    setIsOpen(false);
  };

  const leftOut = picked ?? entries.indexOf(value);
  return (
    <View>
      {custom && isCustom ? (
        <LineBox
          accessibilityLabel={`Custom ${name.toLowerCase()}`}
          autoFocus={picked !== undefined}
          autoCapitalize="none"
          value={typed ?? value}
          placeholder={custom.placeholder}
          maxLength={custom.maxLength}
          keyboardType={custom.isNumber ? 'numbers-and-punctuation' : 'default'}
          onChangeText={(text) => {
            setIsOpen(false);
            setTyped(text);
            changeDrugRow(rowKey, (now) => custom.type(text, now));
          }}
          onFocus={() => setIsOpen(true)}
          onBlur={() => {
            setTyped(undefined);
            setIsOpen(false);
          }}
        />
      ) : (
        <ChosenBox
          label={name}
          value={value}
          placeholder={field.placeholder}
          isOpen={isOpen}
          onPress={() => {
            finishTyping();
            setIsOpen(!isOpen);
          }}
        />
      )}
      {isOpen && (
        <OpenChoices
          choices={entries
            .map((label, index) => ({ label, index, isGray: field.hasNone && index === 0 }))
            .filter(({ index }) => index !== leftOut)}
          style={field.isShort && styles.short}
          onChoose={pick}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  short: { maxHeight: 150 },
});
