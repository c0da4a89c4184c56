import { useRef, useState } from 'react';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { useIsMounted } from '@/core/useIsMounted';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { RESET_SEARCH_LIST } from '@/screens/prescription/slice';
import type { TermChip } from '@/screens/prescription/types';
import { saveGeneralPrescriptionSearchData } from '@/services/prescription';
import {
  addTag,
  isBegun,
  type PendingPain,
  pickedChip,
  removeTag,
  typedChip,
  updateTag,
  withSavedTerm,
} from './chips';

/** What the owner of a chip input holds and hears. */
export interface TagOwner {
  inputValue: string;
  /** Typing tells the position of the chip that is being edited, or -1. */
  onInputValueChange: (text: string, position?: number) => void;
  /** The results on offer. */
  searchList: readonly TermChip[];
  onEndReachedscroll?: (text: string, page: string) => void;
  selectedList: readonly TermChip[];
  onSelectedListChange: (chips: TermChip[]) => void;
  /** The doctor's own list that "Save" adds to. */
  saveSearchDataPath?: string;
  editableFieldName?: string;
  setEditableFieldName?: (name: string) => void;
  /** Told the position of the chip that is being edited, or -1 for the main box. */
  onfocus?: (position: number) => void;
}

const idle = {
  /** What stands below the box. */
  panel: 'none' as 'none' | 'results' | 'pain',
  /** The term that waits for its pain details. */
  waiting: undefined as TermChip | undefined,
  pain: {} as PendingPain,
  /** The chip that was tapped last. */
  position: -1,
  isEditing: false,
};

const atFirst = { ...idle, savesUnderWay: 0 };

type Held = typeof atFirst;

export type TagActions = ReturnType<typeof tagActions>;

/**
 * The state of a chip input and all that can be done to it. The actions stay the same functions, and
 * each sees what the one before has done: Enter, a pick and a loss of focus can follow one another
 * before anything is drawn.
 */
export function useTagInput(props: TagOwner): [Held, TagActions] {
  const [held, setHeld] = useState(atFirst);
  const isMounted = useIsMounted();
  const live = useRef({ owner: props, held, page: 1, isMounted }).current;
  live.owner = props;
  const [actions] = useState(() => tagActions(live, setHeld));
  return [held, actions];
}

function tagActions(
  live: { owner: TagOwner; held: Held; page: number; isMounted: () => boolean; isPaused?: boolean },
  show: (held: Held) => void,
) {
  function hold(changes: Partial<Held>): void {
    live.held = { ...live.held, ...changes };
    show(live.held);
  }
  function setText(inputValue: string, position?: number): void {
    live.owner = { ...live.owner, inputValue };
    live.page = 1;
    live.owner.onInputValueChange(inputValue, position);
  }
  function report(selectedList: TermChip[]): void {
    live.owner = { ...live.owner, selectedList };
    live.owner.onSelectedListChange(selectedList);
  }
  function rest(): void {
    hold(idle);
    setText('');
    live.owner.setEditableFieldName?.('');
  }
  function listWith(chip: TermChip): TermChip[] {
    const { isEditing, position } = live.held;
    const chips = live.owner.selectedList;
    return isEditing ? updateTag(chips, chip, position) : addTag(chips, chip);
  }
  function take(chip: TermChip): void {
    report(listWith(chip));
    rest();
  }
  function chipOfText(): TermChip {
    const { inputValue: text, searchList: results, selectedList, editableFieldName } = live.owner;
    const { isEditing, position, pain } = live.held;
    const typed = { text, results, pain, withSlug: editableFieldName === 'InstructionsAndNotes' };
    return typedChip(typed, isEditing ? selectedList[position] : undefined);
  }

  function handleInput(text: string): void {
    live.isPaused = false;
    hold(text === '' ? { panel: 'none', pain: {} } : { panel: 'results' });
    setText(text, live.held.isEditing ? live.held.position : -1);
  }

  /** Makes a chip of the text, or puts it in the place of the chip that is being edited. */
  function submit(): void {
    if (live.held.isEditing || live.owner.inputValue.trim() !== '') {
      take(chipOfText());
    } else {
      hold({ panel: 'none' });
      setText('');
    }
    put(RESET_SEARCH_LIST);
  }

  /** The popup's own input takes the focus, so leaving a box means nothing while it is shown. */
  function leave(): void {
    const { panel, isEditing } = live.held;
    if (panel !== 'pain' && (isEditing || live.owner.inputValue !== '')) submit();
  }

  function confirmPain(): void {
    const { waiting, pain } = live.held;
    if (waiting) take(pickedChip(waiting, pain));
  }

  function remove(position: number): void {
    const { isEditing, position: edited } = live.held;
    report(removeTag(live.owner.selectedList, position));
    if (live.owner.inputValue === '' && !isEditing) rest();
    else hold({ panel: 'none', position: isEditing ? edited - Number(position < edited) : -1 });
  }

  async function saveTag(position: number): Promise<void> {
    const { selectedList, saveSearchDataPath: path } = live.owner;
    const { title } = selectedList[position];
    report(updateTag(selectedList, { ...selectedList[position], isLoading: true }, position));
    rest();
    hold({ savesUnderWay: live.held.savesUnderWay + 1 });
    const { prescription_id } = currentPrescription();
    const body = { path, title, prescription_id, doctor_id: UserData.user_id };
    const { ok, reply, message } = await ask(() => saveGeneralPrescriptionSearchData(body), {
      say: false,
    });
    if (reply && !ok) showSnackBar(message, palette.NVRRed);
    // The chips known here are old by then, and the open prescription may be another patient's.
    if (!live.isMounted()) return;
    report(withSavedTerm(live.owner.selectedList, title, reply?.knowledge_base_id));
    hold({ savesUnderWay: live.held.savesUnderWay - 1 });
  }

  return {
    handleInput,
    submit,
    confirmPain,
    remove,
    saveTag,
    rest,
    hideResults: () => live.held.panel === 'results' && hold({ panel: 'none' }),
    setPain: (changes: PendingPain) => hold({ pain: { ...live.held.pain, ...changes } }),

    /** The main box also loses the focus to a chip's box, which has the text from then on. */
    leaveMainBox(): void {
      if (!live.held.isEditing && !live.isPaused) leave();
      live.isPaused = false;
    },
    leaveChipBox: (position: number) =>
      live.held.isEditing && live.held.position === position && leave(),

    enterMainBox(): void {
      if (live.held.isEditing) (live.held.panel === 'pain' ? rest : submit)();
      live.owner.onfocus?.(-1);
    },

    /** Tab leaves the first letters of a term on offer in the box: they are no term themselves. */
    tabOut(): void {
      const { inputValue, searchList } = live.owner;
      live.isPaused = live.held.panel === 'results' && isBegun(inputValue, searchList);
      if (!live.isPaused) return;
      hold({ panel: 'none' });
      put(RESET_SEARCH_LIST);
    },

    removeLast(): void {
      if (live.owner.inputValue === '') remove(live.owner.selectedList.length - 1);
    },

    pick(result: TermChip): void {
      if (result.capture_painscale) {
        hold({ panel: 'pain', waiting: result, pain: {} });
        setText(result.title);
      } else {
        take(pickedChip(result, live.held.pain));
      }
    },

    /** The doctor goes on: a picked term is kept, with as much as was said of its pain. */
    finish: () => (live.held.panel === 'pain' ? confirmPain() : leave()),

    /** The text stays in its box: the doctor may go on with it. */
    lend(): (() => void) | undefined {
      const { inputValue, selectedList } = live.owner;
      const { panel, waiting, pain } = live.held;
      if (inputValue.trim() === '') return undefined;
      const chip = panel === 'pain' && waiting ? pickedChip(waiting, pain) : chipOfText();
      live.owner.onSelectedListChange(listWith(chip));
      return () => live.owner.onSelectedListChange([...selectedList]);
    },

    choose(position: number): void {
      hold({ ...idle, position });
      setText('');
      live.owner.setEditableFieldName?.(live.owner.editableFieldName ?? '');
    },

    edit(position: number): void {
      hold({ ...idle, position, isEditing: true });
      handleInput(live.owner.selectedList[position].title);
      live.owner.onfocus?.(position);
      live.owner.setEditableFieldName?.(live.owner.editableFieldName ?? '');
    },

    nextPage(): void {
      const { totalCount, paginationLoading } = currentPrescription();
      if (paginationLoading || totalCount <= live.owner.searchList.length) return;
      live.page += 1;
      live.owner.onEndReachedscroll?.(live.owner.inputValue, String(live.page));
    },
  };
}
