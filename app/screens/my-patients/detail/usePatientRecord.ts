import { useState } from 'react';
import { ask } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import { overStored } from '@/core/requests/overStored';
import { useLoaded } from '@/core/requests/useLoaded';
import { UserData } from '@/core/session/userData';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { updatePatientDetails } from '@/services/booking';
import { getPatientAccountDetails } from '@/services/patients';
import { getPatientUhidList } from '@/services/practice';
import type { PatientDetailParams } from '../params';
import type { Id } from '../records';
import { type Correction, correctionBody, readDetails } from './corrections';
import { detailsQuery } from './detailQueries';

interface UhidEntry {
  patient_account_id: Id;
  manual_uhid: string;
}

/** What is on record of a patient, and its correction. */
export function usePatientRecord(params: PatientDetailParams, onCorrected: () => void) {
  const clinic = useAppSelector((state) => state.ClinicModuleReducer);
  const { clinic_id } = clinic.selectedClinic;
  const query = detailsQuery(params, clinic, UserData);
  const accountId = String(query.patient_account_id);
  /** On show while it is on its way. */
  const [saving, setSaving] = useState<Correction>();

  const read = async (need: Need) => readDetails(await need(() => getPatientAccountDetails(query)));
  const stored = useLoaded([accountId, clinic_id, query.doctor_ids], read);
  const isManual = useLoaded(
    [accountId, clinic_id],
    async (need) => {
      const reply = await need(() => getPatientUhidList({ clinic_id }));
      const entries: UhidEntry[] = reply.existing_patient_uhids ?? [];
      const entry = entries.find((each) => String(each.patient_account_id) === accountId);
      return entry?.manual_uhid === 'true';
    },
    { when: Boolean(clinic_id) },
  );

  const correct = async (correction: Correction) => {
    if (stored.face !== 'ready' || saving) return;
    setSaving(correction);
    const save = overStored(read, (record) => {
      stored.change(() => record);
      return updatePatientDetails(correctionBody(record, correction, params, UserData));
    });
    const { ok } = await ask(save, {
      loader: 'busy',
      fallback: 'Something went wrong unable to update',
      tone: palette.red2,
    });
    setSaving(undefined);
    if (!ok) return;
    stored.change((record) => ({ ...record, ...correction }));
    if (correction.formatted_uhid) isManual.change(() => true);
    onCorrected();
  };

  return {
    load: stored.face === 'ready' ? { ...stored, data: { ...stored.data, ...saving } } : stored,
    isUhidManual: isManual.face === 'ready' && isManual.data,
    correct,
    reload: () => {
      void stored.reload();
      void isManual.reload();
    },
  };
}
