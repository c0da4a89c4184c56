import { useIsFocused, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import type { LoadOptions, Need } from '@/core/requests/load';
import { useLoaded } from '@/core/requests/useLoaded';
import type { Acting } from '@/core/session/acting';
import { useActing } from '@/core/session/currentActing';
import { useAppSelector, useBusEvent } from '@/core/store/hooks';
import { parseBoolean } from '@/core/text';
import { getProcedure } from '@/services/clinic';
import { FETCH_LIST_AGAIN, SETTINGS_SAVED } from '../events';
import { chosenIndex, pickerEntries, type Wanted } from '../pickerEntries';
import type { Id, ProcedurePickerEntry, ProcedureSettings } from '../records';
import { placeOf, sending } from '../requests';

const NO_PROCEDURES = 503;

export async function fetchProcedures(need: Need, who: Acting): Promise<ProcedureSettings[]> {
  const reply = await need(sending(getProcedure, placeOf(who)), { none: [NO_PROCEDURES] });
  return reply ? [...reply.procedure_details] : [];
}

/** The type or procedure that a step of the wizard is about, out of those of the acting doctor. */
export function useTypeChoice(first: Wanted = {}, isFromDurationAndFees = false) {
  const who = useActing();
  const doctor = useAppSelector((state) => state.ClinicModuleReducer.selectedSingleDoctor);
  const isResource = who.actsForOthers && parseBoolean(doctor.is_resource);
  // Earlier steps stay in the stack and load too; they must not cover the one in front.
  const loader: LoadOptions['loader'] = useIsFocused() ? 'busy' : undefined;
  const [wanted, setWanted] = useState(first);
  const { key } = useRoute();
  // What was read before a change is not shown again, even if nothing newer can be had: steps that
  // come back from below would save it.
  const [changes, setChanges] = useState(0);
  const forget = () => setChanges((before) => before + 1);

  const list = useLoaded(
    [placeOf(who), isResource, changes],
    async (need) =>
      pickerEntries(await fetchProcedures(need, who), { isResource, isFromDurationAndFees }),
    { when: Boolean(who.doctorId), loader },
  );
  useBusEvent(FETCH_LIST_AGAIN, (_mark, procedureId: Id, _select, selectedIndex: number) => {
    forget();
    setWanted({ procedureId, selectedIndex });
  });
  useBusEvent(SETTINGS_SAVED, (saver: string) => {
    if (saver !== key) forget();
  });

  const entries = list.face === 'ready' ? list.data : [];
  const selectedIndex = chosenIndex(entries, wanted);
  return {
    who,
    list,
    entries,
    selectedIndex,
    entry: entries[selectedIndex] as ProcedurePickerEntry | undefined,
    isResource,
    /** For what the step loads of the chosen entry. */
    loader,
    valueChanged: ({ id }: ProcedurePickerEntry, index: number) =>
      setWanted({ procedureId: id, selectedIndex: index }),
  };
}

export type TypeChoice = ReturnType<typeof useTypeChoice>;
