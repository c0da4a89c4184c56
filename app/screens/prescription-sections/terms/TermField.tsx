import { useMemo, useRef, useState } from 'react';
import { put } from '@/core/store/put';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { RESET_SEARCH_LIST } from '@/screens/prescription/slice';
import type { TermChip } from '@/screens/prescription/types';
import { PRESCRIPTION_GENERAL_SEARCH } from '@/screens/prescription/worker';
import { useEditedField } from '../frame/editedField';
import { usePrescription } from '../frame/prescriptionState';
import { isAmong, titleSet } from './chips';
import { TagTextInput, type TagTextInputProps } from './TagTextInput';

type Look = 'label' | 'placeholder' | 'height' | 'maxLength' | 'toTitleCaseFirst' | 'from' | 'ref';

interface Props extends Pick<TagTextInputProps, Look> {
  /** Among the chip fields of its step. One without a name can always be edited in place. */
  name?: string;
  chips: readonly TermChip[];
  onChange: (chips: TermChip[]) => void;
  /** The list that is searched; none when absent. */
  searchPath?: string;
  /** The text is searched with its blanks, and each letter first empties the results. */
  searchesAsTyped?: boolean;
  /** The doctor's own list that "Save" adds to; no "Save" when absent. */
  savePath?: string;
  /** Titles that aren't offered, beside those of the chips. */
  alsoTaken?: readonly string[];
  /** Each change of the text of a chip that is being edited in place. */
  onEditText?: (text: string, position: number) => void;
}

const nothing: never[] = [];

/**
 * A chip input with its text and its search. The results are one list for the whole prescription;
 * only the field that has a text listens to it.
 */
export function TermField({
  name,
  chips,
  onChange,
  searchPath,
  searchesAsTyped,
  savePath,
  alsoTaken = nothing,
  onEditText,
  ...look
}: Props) {
  const [text, setText] = useState('');
  const [editedAt, setEditedAt] = useState(-1);
  const searched = useRef('');
  const { editedName, setEditedName } = useEditedField();

  const found = usePrescription(({ searchList }) =>
    searchPath && text !== '' ? (searchList as TermChip[]) : nothing,
  );
  const taken = useMemo(() => {
    const titles = chips.filter((_, at) => at !== editedAt).map(({ title }) => title);
    return titleSet([...titles, ...alsoTaken]);
  }, [chips, editedAt, alsoTaken]);
  const offered = useMemo(
    () => found.filter((term) => term?.title && !isAmong(taken, term)),
    [found, taken],
  );

  const search = (typed: string, page_no: string) => {
    const searchString = searchesAsTyped ? typed : typed.trim();
    put(PRESCRIPTION_GENERAL_SEARCH, { path: searchPath, searchString, page_no });
  };

  const onInputValueChange = (typed: string, position?: number) => {
    setText(typed);
    if (position !== undefined || typed === '') setEditedAt(position ?? -1);
    if (position !== undefined && position >= 0) onEditText?.(typed, position);
    if (!searchPath || typed === searched.current) return;
    // Before the first letter, the results may be those of another field's list.
    if (searchesAsTyped || searched.current === '') put(RESET_SEARCH_LIST);
    searched.current = typed;
    search(typed, '1');
  };

  return (
    <TagTextInput
      {...look}
      inputValue={text}
      onInputValueChange={onInputValueChange}
      searchList={offered}
      onEndReachedscroll={(typed, page) => {
        const { totalCount, searchList } = currentPrescription();
        if (totalCount > searchList.length) search(typed, page);
      }}
      selectedList={chips}
      onSelectedListChange={onChange}
      showSaveButton={savePath !== undefined}
      saveSearchDataPath={savePath}
      enableEditIcon={name === undefined || editedName === name}
      editableFieldName={name}
      setEditableFieldName={setEditedName}
    />
  );
}
