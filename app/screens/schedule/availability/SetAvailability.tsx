import { useState } from 'react';
import { Loaded } from '@/components/lists/Loaded';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { useLoader } from '@/core/requests/load';
import { useLoaded } from '@/core/requests/useLoaded';
import { staffAccessPermissions } from '@/core/session/permissions';
import { markdelayschedule } from '@/services/schedule';
import { SETAVAILABILITY } from '../logs/logKinds';
import { WizardPage } from '../parts/WizardPage';
import { useTypeChoice } from '../picker/useTypeChoice';
import type { DoctorSchedule, Id, MarkDelayInfo } from '../records';
import { placeOf } from '../requests';
import { AddTimeSlots } from './AddTimeSlots';
import { MarkDelayAvailability } from './MarkDelayAvailability';
import { RangeList } from './RangeList';
import { addSlots, deleteSlots, readAvailability } from './rangeRequests';
import { draftOf, newRange, type RangeDraft, type RangeOwner } from './ranges';

/** The second step: in which hours of the week a type or procedure can be booked. */
export function SetAvailability({ navigation, route }: ScreenProps<'SetAvailability'>) {
  const { selectedIndex, procedureId, isShowSlots, duration } = route.params ?? {};
  const choice = useTypeChoice({ selectedIndex, procedureId });
  const { who, entry, loader } = choice;
  const mayChange = Boolean(staffAccessPermissions.create_manage_doctor_timeslot_allow);
  const availability = useLoaded(
    [placeOf(who), entry],
    (need) => readAvailability(need, who, entry!),
    { when: entry !== undefined, loader },
  );
  const isReady = availability.face === 'ready';
  const owner = isReady ? availability.data.owner : undefined;
  // A range that has just gone must not be pressed again.
  useLoader(loader, isReady && availability.isRefreshing);

  /** The open editor, with the range that it changes. It stays with the entry that it was opened for. */
  const [editor, setEditor] = useState<{ range?: DoctorSchedule; owner?: RangeOwner } | undefined>(
    isShowSlots && mayChange ? {} : undefined,
  );
  const editedOwner = editor?.owner ?? owner;
  const [markDelayTimeSlotData, setMarkDelayTimeSlotData] = useState<MarkDelayInfo>();
  const hasFailed = [choice.list.face, availability.face].includes('failed');

  // Also after a failure: an answer that was lost may have been a success.
  const save = async (draft: RangeDraft, overwritten: Id[]) => {
    await addSlots(editedOwner!, draft, overwritten, editor?.range);
    await availability.reload();
  };
  const remove = async (range: DoctorSchedule) => {
    await deleteSlots(owner!, range);
    await availability.reload();
  };
  const fetchmarkdelayschedule = async ({ doctor_schedule_id }: DoctorSchedule) => {
    const call = () => markdelayschedule({ schedule_id: doctor_schedule_id });
    const { ok, reply, message } = await ask(call, { loader: 'busy', say: false });
    if (reply) setMarkDelayTimeSlotData(ok ? (reply as MarkDelayInfo) : {});
    if (!ok) showSnackBar(reply?.msg || message);
  };

  return (
    <>
      <WizardPage
        navigation={navigation}
        title="Set Availability"
        step={2}
        kind={SETAVAILABILITY}
        hint="Add time slot based on consultation type"
        choice={choice}
        next={{
          title: 'Save & Continue',
          onPress: () => navigation.push('MyCalendar', { selectedIndex: choice.selectedIndex }),
        }}
      >
        <Loaded load={availability} loading={null} failedTitle="The time slots could not be loaded">
          {(data) => (
            <RangeList
              name={entry?.procedure_name ?? ''}
              availability={data}
              mayChange={mayChange}
              onAdd={() => setEditor({ owner })}
              onChange={(range) => setEditor({ range, owner })}
              onDelete={remove}
              onShowDelay={fetchmarkdelayschedule}
            />
          )}
        </Loaded>
      </WizardPage>
      {editor && !hasFailed && (
        <AddTimeSlots
          first={editor.range ? draftOf(editor.range) : newRange}
          slotRange={editedOwner ? editedOwner.minutes : Number(duration)}
          owner={editedOwner}
          saveBttnPressed={save}
          close={() => setEditor(undefined)}
        />
      )}
      {markDelayTimeSlotData && (
        <MarkDelayAvailability
          infoMarkDelayData={markDelayTimeSlotData}
          close={() => setMarkDelayTimeSlotData(undefined)}
        />
      )}
    </>
  );
}
