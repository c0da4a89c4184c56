import { useEffect, useState } from 'react';
import { saysNone } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { setUserData, UserData } from '@/core/session/userData';
import { ALL_CLINICS, accountFilter } from '@/screens/booking/clinicFilter';
import type { PatientAccount, PatientClinicEntry } from '@/screens/booking/records';
import { getPatientAccounts, getPatientDoctorClinicList } from '@/services/booking';

const orNone = { none: saysNone };

/** The persons of a login, and the clinics by which they can be narrowed. */
export function useAccounts(patient_id: string | undefined) {
  const when = patient_id !== undefined;
  const [clinic, setClinic] = useState(ALL_CLINICS);
  const [picks, setPicks] = useState(0);
  // Beside the load, since a clinic that knows nobody leaves the former ones on show.
  const [attendeeList, setAttendeeList] = useState<PatientAccount[]>([]);
  const [selectedIndex, setSelectedIndex] = useState(0);

  const clinics = useLoaded<PatientClinicEntry[]>(
    [patient_id],
    async (need) =>
      (await need(() => getPatientDoctorClinicList({ patient_id }), orNone))?.clinic_list ?? [],
    { when },
  );

  const body = { patient_id, ...accountFilter(clinic) };
  const load = useLoaded<PatientAccount[]>(
    [body, picks],
    async (need) => (await need(() => getPatientAccounts(body), orNone))?.patient_accounts ?? [],
    { when },
  );
  const loaded = load.face === 'ready' ? load.data : undefined;
  useEffect(() => {
    if (loaded?.length) setAttendeeList(loaded);
  }, [loaded]);
  const first = attendeeList[0];
  useEffect(() => {
    if (first) setUserData({ ...UserData, patient_name: first.patient_name });
  }, [first]);

  /** By id, not by place: another clinic's list may have arrived while the profile was open. */
  const updateAccount = ({ patient_account_id }: PatientAccount, changes: PatientAccount) =>
    setAttendeeList((list) =>
      list.map((each) =>
        each.patient_account_id === patient_account_id ? { ...each, ...changes } : each,
      ),
    );

  return {
    attendeeList,
    load,
    clinics,
    clinic,
    selectedIndex,
    setSelectedIndex,
    updateAccount,
    chooseClinic: (entry: PatientClinicEntry) => {
      setClinic(entry);
      setPicks(picks + 1);
    },
  };
}

export type Accounts = ReturnType<typeof useAccounts>;
