/*
 * Edits one invoice row as a draft and hands the finished row to a callback from the route params.
 * The draft is the single source for the fields, the summary and the save button; typing updates
 * it, and picking a procedure replaces it with one built from the fees that the server gives. The
 * params decide the mode: a fixed procedure, a new row or an existing one, and a row whose payment
 * method says online can only be looked at.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { DashedLine } from '@/components/DashedLine';
import { Divider } from '@/components/Divider';
import { Fact } from '@/components/Fact';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { IconButton } from '@/components/IconButton';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import type { ScreenProps } from '@/core/navigation/navigate';
import { ask, isOk, Newest } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { ConsultationTypeSearchList } from '@/screens/schedule/ConsultationTypeSearchList';
import { pickerEntries } from '@/screens/schedule/pickerEntries';
import type { ProcedurePickerEntry } from '@/screens/schedule/records';
import { getProcedureDetailsById } from '@/services/clinic';
import { StepCard } from '../../booking/parts';
import { AmountLine } from '../parts/AmountLine';
import { BillBody } from '../parts/BillBody';
import { doctorIdOf } from '../payload';
import { AmountFields } from './AmountFields';
import { canSave, chosenDraft, draftSummary, finishedRow, isReadOnly, openDraft } from './draft';

/** Adds a procedure to an invoice, or changes one of its rows. Nothing is sent from here. */
export function AddMarkInProcedure({ navigation, route }: ScreenProps<'AddMarkInProcedureScreen'>) {
  const { params } = route;
  // An index of -1 stands for a new row. It is not used here, only handed back with the result.
  const { labProcedureData, isResource, isDefault, isDetails, indexToEdit = -1 } = params;
  const { isTablet } = useWindowSize();
  const { isMyClinic, selectedClinic } = useAppSelector((state) => state.ClinicModuleReducer);
  // The draft's position is an index into this list, so openDraft, the search list and
  // valueChanged all have to work with the same entries.
  const entries = useMemo(
    () => pickerEntries(labProcedureData ?? [], { isInClinicConsultation: true, isResource }),
    [labProcedureData, isResource],
  );
  // Built on the first render only: params or entries that change later do not overwrite what has
  // been typed.
  const [draft, setDraft] = useState(() => openDraft(params.feesDetails, entries));
  // Kept for as long as the screen lives, so that all fee requests share one Newest; one made at
  // each render could not connect a pick with the pick before it.
  const [newest] = useState(() => new Newest());
  // Taken from the row as it was opened and not from the draft, so editing cannot switch the mode.
  const readOnly = isReadOnly(params);

  // Fetches the fees of the picked procedure before the draft takes it over. A pick that succeeds
  // drops the fee, discount and refund typed so far. If a reply comes but is refused, the position
  // becomes -1, and saving is blocked until something is chosen, unless isDefault is set. Without
  // any reply the draft stays as it was.
  const valueChanged = async (entry: ProcedurePickerEntry, position: number) => {
    const body = {
      consultation_type: entry.consultation_type,
      procedure_id: entry.id,
      doctor_id: doctorIdOf(params, UserData),
      staff_id: UserData.staff_id ?? '',
      clinic_id: isMyClinic ? null : (selectedClinic.clinic_id ?? ''),
    };
    const answer = await ask((cancelToken) => getProcedureDetailsById({ ...body, cancelToken }), {
      newest,
      loader: 'busy',
      // A reply without data counts as failed too, because chosenDraft reads the fees from it.
      accept: (reply) => isOk(reply) && Boolean(reply.data),
      fallback: 'Procedure Not Found',
      tone: palette.red2,
    });
    if (answer.ok) setDraft(chosenDraft(entry, position, answer.reply.data));
    else if (answer.reply) setDraft((now) => ({ ...now, position: -1 }));
  };

  // Makes a press handler that first goes back and then calls handOver. The invoice itself is
  // changed by the callbacks in the params, not by this screen.
  const leaveWith = (handOver: () => void) => () => {
    navigation.goBack();
    handOver();
  };

  const { lines, total } = draftSummary(draft);
  const editTitle = isDetails ? 'Edit Procedure' : 'Add Procedure';
  // Sends back finishedRow, not draft.row, because the refund is only in the draft's text until
  // then. The button is off while the refund does not fit or no procedure is chosen; with
  // isDefault the procedure is fixed and needs no position.
  const button = (
    <Button
      title={isDetails ? 'Save Changes' : 'Add Procedure'}
      disabled={!canSave(draft, isDefault)}
      style={isTablet ? styles.atRight : styles.fill}
      onPress={leaveWith(() => params.saveChangesAction(finishedRow(draft), indexToEdit))}
    />
  );

  // Read-only rows get no save bar. A fixed procedure that is read-only loses its amount fields as
  // well, and shows its name and the summary alone.
  return (
    <Screen>
      <UniversalNavigationHeader
        title={readOnly ? 'Procedure Details' : editTitle}
        goBack={navigation.goBack}
      />
      <BillBody bar={!readOnly && button}>
        <StepCard style={styles.card}>
          {isDefault ? (
            <>
              <Fact isStrong caption="Procedure" value={params.procedureName} />
              <DashedLine />
            </>
          ) : (
            <View style={styles.group}>
              <View style={styles.caption}>
                <Text variant="secondary" accessibilityRole="header" text="Procedure" />
                {params.isEdit && (
                  <IconButton
                    icon="delete-outline"
                    label="Delete procedure"
                    size={20}
                    style={styles.delete}
                    onPress={leaveWith(() => params.deleteAction?.(indexToEdit))}
                  />
                )}
              </View>
              <ConsultationTypeSearchList
                entries={entries}
                selectedIndex={draft.position}
                valueChanged={valueChanged}
                isResource={isResource}
                isFromResource
                disabled={readOnly}
              />
            </View>
          )}
          {!(isDefault && readOnly) && (
            <AmountFields draft={draft} change={setDraft} editable={!readOnly} />
          )}
          <View style={styles.group}>
            {lines.map((line) => (
              <AmountLine key={line.label} {...line} />
            ))}
            <Divider />
            <AmountLine {...total} variant="header" />
          </View>
        </StepCard>
      </BillBody>
    </Screen>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  group: { gap: 8 },
  caption: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  delete: { margin: -12 },
  fill: { flex: 1 },
  atRight: { width: '30%' },
});
