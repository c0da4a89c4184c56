import { showSnackBar } from '@/core/notices/snackbar';
import type { Failure } from '@/core/requests/load';
import { useLoaded } from '@/core/requests/useLoaded';
import { useActing } from '@/core/session/currentActing';
import { palette } from '@/core/theme';
import { getPatientRelationList } from '@/services/clinic';
import { getClinicDoctorsList, getPatientUhidList } from '@/services/practice';
import { openReferrals, type UhidSettings } from './validation';

export interface Relation {
  relId: string | number;
  label: string;
}

export interface Referrer {
  referId: string;
  label: string;
  specialization: string;
}

interface ListedDoctor {
  doctor_id: string;
  doctor_name?: string | null;
  specialization?: string | null;
}

const noUhids: UhidSettings = { isEnabled: false, prefix: '', existing: [] };

function onFailed({ reply, message }: Failure): void {
  if (reply) showSnackBar(message, palette.red2);
}

/** What the patient form offers and checks against. It can be filled in without any of them. */
export function useFormLists(user_id: string | undefined) {
  const { clinicId: clinic_id, inClinic } = useActing();
  const relations = useLoaded(
    [user_id],
    async (need): Promise<Relation[]> => {
      const body = { 'authorizer-principal-id': { user_type: '1', user_id }, user_id };
      const reply = await need(() => getPatientRelationList(body));
      const listed: { id: string; relation: string }[] = reply.patient_relations_list ?? [];
      return listed.map(({ id, relation }) => ({ relId: id, label: relation }));
    },
    { onFailed },
  );
  const referrers = useLoaded(
    [clinic_id],
    async (need): Promise<Referrer[]> => {
      const reply = await need(() => getClinicDoctorsList(encodeURIComponent(clinic_id ?? '')));
      const listed: ListedDoctor[] = reply.doctor_list ?? [];
      return [
        ...listed.map(({ doctor_id, doctor_name, specialization }) => ({
          referId: doctor_id,
          label: doctor_name ?? '',
          specialization: specialization ?? '',
        })),
        ...openReferrals.map((label) => ({
          referId: label.toLowerCase(),
          label,
          specialization: '',
        })),
      ];
    },
    { when: inClinic, onFailed },
  );
  const settings = useLoaded(
    [clinic_id],
    async (need): Promise<{ uhids: UhidSettings; allowsWhatsApp: boolean }> => {
      const reply = await need(() => getPatientUhidList({ clinic_id }));
      return {
        uhids: {
          isEnabled: Boolean(reply.patient_uhid_enabled),
          prefix: reply.patient_uhid_prefix ?? '',
          existing: reply.existing_patient_uhids ?? [],
        },
        allowsWhatsApp: Boolean(reply.enable_whatsapp_notifications?.enable_whatsapp_notifications),
      };
    },
    { when: inClinic },
  );
  return {
    relations,
    referrers,
    ...(settings.face === 'ready' ? settings.data : { uhids: noUhids, allowsWhatsApp: true }),
  };
}
