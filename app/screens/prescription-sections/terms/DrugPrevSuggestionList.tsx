import { useMemo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { DrugRow, DrugRowWire } from '@/screens/prescription/drugRows';
import { isPrescribed } from './drugSuggestions';
import { SuggestionChips } from './SuggestionChips';

interface Props {
  data: readonly DrugRowWire[];
  /** The prescription's drugs. */
  selectedList: readonly DrugRow[];
  onSelectedListChange: (suggestion: DrugRowWire) => void;
  styleContainer?: StyleProp<ViewStyle>;
}

/** The drugs that the doctor has prescribed before. */
export function DrugPrevSuggestionList(props: Props) {
  const { data, selectedList, onSelectedListChange, styleContainer } = props;
  const suggestions = useMemo(
    () =>
      data.map((suggestion) => ({
        label: suggestion.drug ?? '',
        isChosen: isPrescribed(suggestion, selectedList),
      })),
    [data, selectedList],
  );
  return (
    <SuggestionChips
      suggestions={suggestions}
      style={styleContainer}
      onPick={(position) => onSelectedListChange(data[position])}
    />
  );
}
