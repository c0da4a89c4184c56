import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { TermChip } from '@/screens/prescription/types';
import { isAmong, titleSet } from './chips';
import { SuggestionChips } from './SuggestionChips';

interface Props {
  data: readonly TermChip[];
  /** The field's chips. */
  selectedList: readonly TermChip[];
  /** A text that was being typed has just become a chip: add to the list in the store. */
  onSelectedListChange: (suggestion: TermChip, position: number) => void;
  styleContainer?: StyleProp<ViewStyle>;
}

/** The terms that the doctor has written into a field before. */
export const PrevSuggestionList = memo(function PrevSuggestionList(props: Props) {
  const { data, selectedList, onSelectedListChange, styleContainer } = props;
  const chosen = titleSet(selectedList.map(({ title }) => title));
  return (
    <SuggestionChips
      suggestions={data.map((term) => ({
        label: term.title ?? '',
        isChosen: isAmong(chosen, term),
      }))}
      style={styleContainer}
      onPick={(position) => onSelectedListChange(data[position], position)}
    />
  );
});
