import { useState } from 'react';
import { DISCOUNT_TOO_HIGH } from '@/components/form/DiscountField';
import { AppEventBus } from '@/core/eventBus';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import {
  createProcedure,
  deleteProcedure,
  editProcedure,
  updateConsultationService,
} from '@/services/schedule';
import { durations } from '../durations';
import { FETCH_LIST_AGAIN, SETTINGS_SAVED } from '../events';
import type { TypeChoice } from '../picker/useTypeChoice';
import { isProcedure } from '../pickerEntries';
import type { Id, ProcedurePickerEntry } from '../records';
import { principalOf, sending } from '../requests';
import type { AvailabilityStep } from '../routes';
import { edited, type FeeForm, fieldsOf, procedureBody, typeBody, validate } from './feeForm';
import { saveOver } from './saveOver';

const MUST_CONFIRM = 500;
const busy = { loader: 'busy' } as const;

/** A question about a deletion is about this procedure, whatever is on show by its answer. */
export type FeeAlert =
  | { alertType: 'limit' | 'nameClash' }
  | { alertType: 'delete'; procedure: ProcedurePickerEntry; apptmntCountOnProcedure: number };

/** Saving, switching and deleting what the form shows. */
export function useFeeActions(
  { navigation, route }: ScreenProps<'ManageSlotDurationAndFee'>,
  { who, entry, entries, selectedIndex }: TypeChoice,
  change: (update: (form: FeeForm) => FeeForm) => void,
) {
  const [alert, setAlert] = useState<FeeAlert>();
  const sayDone = (text: string) => showSnackBar(text, palette.successColor);
  const announce = (id: Id) => AppEventBus.emit(FETCH_LIST_AGAIN, true, id, true, selectedIndex);

  /** Whoever has gone back while the answer was on its way stays where they are. */
  function goOn(how: 'push' | 'replace', step: AvailabilityStep) {
    if (navigation.isFocused()) navigation[how]('SetAvailability', { selectedIndex, ...step });
  }

  function passes(form: FeeForm): boolean {
    const { errors, discountFails, isValid } = validate(form);
    change((shown) => ({ ...shown, validationErrors: errors }));
    if (discountFails && !fieldsOf(form).showsDiscount) {
      showSnackBar(`${DISCOUNT_TOO_HIGH}. Enable online payment to change it`, palette.lightRed);
    }
    return isValid;
  }

  async function saveType(form: FeeForm) {
    const { ok, reply } = await saveOver(form, who, change, (whole) =>
      sending(updateConsultationService, { data: typeBody(whole, who) }),
    );
    // What got no answer may have been done.
    if (ok || !reply) AppEventBus.emit(SETTINGS_SAVED, route.key);
    if (!ok) return;
    sayDone('Consultation settings updated successfully');
    goOn('push', { procedureId: '' });
  }

  /** The id of the procedure, when it was saved. */
  async function edit(form: FeeForm): Promise<Id | undefined> {
    const answer = await saveOver(form, who, change, (whole) =>
      sending(editProcedure, procedureBody(whole, who)),
    );
    if (!answer.reply) AppEventBus.emit(SETTINGS_SAVED, route.key);
    if (!answer.ok) return undefined;
    const procedureId: Id = answer.reply.procedure_id ?? form.procedureId;
    sayDone('Procedure settings updated successfully');
    announce(procedureId);
    return procedureId;
  }

  async function create(form: FeeForm) {
    if (entries.some((other) => isProcedure(other) && other.procedure_name === form.name)) {
      return setAlert({ alertType: 'nameClash' });
    }
    const answer = await ask(sending(createProcedure, procedureBody(form, who)), busy);
    if (!answer.ok) return;
    const procedureId: Id = answer.reply.procedure_id;
    announce(procedureId);
    sayDone('Procedure Settings Updated Successfully');
    const duration = String(durations[form.durationSelectedIndex]);
    goOn('replace', { procedureId, isShowSlots: true, duration });
  }

  async function save(form: FeeForm) {
    if (!passes(form)) return;
    if (!fieldsOf(form).isProcedure) return saveType(form);
    if (form.procedureId === undefined) return create(form);
    const procedureId = await edit(form);
    if (procedureId) goOn('replace', { procedureId });
  }

  /** The switch never stays where the backend hasn't followed it. */
  async function setEnabled(form: FeeForm, isEnabled: boolean) {
    if (!passes(form)) return;
    const switched = edited(form, { isDisabled: !isEnabled });
    change(() => switched);
    if (!(await edit(switched))) change(() => form);
  }

  async function remove(isConfirmed: boolean) {
    const procedure = alert?.alertType === 'delete' ? alert.procedure : entry;
    setAlert(undefined);
    const body = {
      ...principalOf(who),
      confirm_delete: String(isConfirmed),
      procedure_id: procedure?.id,
    };
    const accept = [200, MUST_CONFIRM];
    const answer = await ask(sending(deleteProcedure, body), { ...busy, accept });
    if (!answer.ok || !procedure) return;
    if (Number(answer.reply.statusCode) === MUST_CONFIRM) {
      const count = Number.parseInt(answer.reply.appointment_count ?? '', 10) || 0;
      return setAlert({ alertType: 'delete', procedure, apptmntCountOnProcedure: count });
    }
    showSnackBar('Procedure deleted successfully', palette.lightRed);
    if (navigation.isFocused()) navigation.goBack();
    // The step that comes back may be about this very procedure.
    AppEventBus.emit(FETCH_LIST_AGAIN, false, '', true, 0);
  }

  return { alert, setAlert, save, setEnabled, remove };
}
