import { useEffect, useMemo, useRef, useState } from 'react';
import { ask } from '@/core/requests/ask';
import { useAppSelector } from '@/core/store/hooks';
import { parseBoolean } from '@/core/text';
import { getAppointmentDetailsById, getAppointmentJourney } from '@/services/appointments';
import { type AppointmentRecord, parseAppointmentObj } from '@/services/parsers';
import type { KnownAppointment } from '../knownAppointment';
import type { JourneyEntry } from './journey';
import type { AppointmentDetails } from './records';

export const idOf = (appointment: KnownAppointment) => appointment.id || appointment.appointment_id;

/** What the caller knows of the appointment, without the number that the user may not see. */
function knownRecord(appointment: KnownAppointment, isMasked: boolean): AppointmentRecord {
  const record = parseAppointmentObj(appointment);
  return isMasked ? { ...record, phone_no: appointment.masked_patient_number ?? '' } : record;
}

/**
 * The details and the journey of an appointment, loaded when the sheet opens. Until the details are
 * there, and where they can't be loaded, `record` is what the caller knows, and `details` is absent.
 */
export function useDetails(appointment: KnownAppointment, say: (message: string) => void) {
  const isMasked = useAppSelector(
    ({ ClinicModuleReducer: { isConsultant, isStaff } }) =>
      (isConsultant || isStaff) && parseBoolean(appointment.masking),
  );
  const [details, setDetails] = useState<AppointmentDetails>();
  const [isLoading, setIsLoading] = useState(true);
  const [journey, setJourney] = useState<JourneyEntry[]>([]);
  const [isLoadingAppointmentJourney, setIsLoadingAppointmentJourney] = useState(true);
  const record = useMemo(
    () => (details ? parseAppointmentObj(details) : knownRecord(appointment, isMasked)),
    [details, appointment, isMasked],
  );
  const appointment_id = idOf(appointment);

  const fetchAppoitmentDetails = async () => {
    setIsLoading(true);
    const body = { appointment_id, masking: isMasked ? 'True' : null };
    const answer = await ask(() => getAppointmentDetailsById(body), { loader: 'busy', say: false });
    const loaded = answer.reply?.appointment_details;
    if (answer.ok && loaded) setDetails(loaded);
    else say(answer.ok ? 'Something went wrong' : answer.message);
    setIsLoading(false);
  };

  const fetchAppoitmentJounery = async () => {
    setIsLoadingAppointmentJourney(true);
    // The reply is the list itself, without a code.
    const { reply } = await ask(() => getAppointmentJourney({ appointment_id }), { say: false });
    if (Array.isArray(reply)) setJourney(reply);
    setIsLoadingAppointmentJourney(false);
  };

  const load = () => {
    void fetchAppoitmentJounery();
    void fetchAppoitmentDetails();
  };
  const loadOnce = useRef(load);
  useEffect(() => loadOnce.current(), []);

  return { record, details, setDetails, isLoading, journey, isLoadingAppointmentJourney, load };
}
