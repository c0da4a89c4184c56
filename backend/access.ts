import {
  type Admission,
  type Answer,
  type Caller,
  NamedDoctor,
  type Request,
  type Role,
  text,
} from './operation';
import { needRight, type Right } from './people/staff';

const everyRole: Role[] = ['doctor', 'partial', 'staff', 'patient', 'pharmacist', 'receiver'];
const practiceRoles: Role[] = ['doctor', 'partial', 'staff'];

/** Who may ask when an operation has no rule of its own: the first words of its path decide. */
const rules: [start: string, roles: Role[]][] = [
  ['public/', ['guest', ...everyRole]],
  ['auth/', ['guest', ...everyRole]],
  ['pharmacies/', ['guest', ...everyRole]],
  ['doctor/', practiceRoles],
  ['clinic/', practiceRoles],
  ['staff/', practiceRoles],
  ['api/', practiceRoles],
  ['download-report', practiceRoles],
  ['patient/', ['patient']],
  ['receiver/', ['receiver']],
];

/** What staff need for a change. Where it depends on what changes, the operation asks for it itself. */
const rights: Record<string, Right> = {
  'doctor/cancel-appointment-confirmation-rev1': 'cancel_upcoming_appointment_allow',
  'doctor/auto-reschedule': 'reschedule_upcoming_appointment_allow',
  'clinic/auto-reschedule': 'reschedule_upcoming_appointment_allow',
  'doctor/reschedule-by-slot': 'reschedule_upcoming_appointment_allow',
  'clinic/reschedule-by-slot': 'reschedule_upcoming_appointment_allow',
  'doctor/upload-manual-prescription-rev1': 'upload_manual_prescriptions_allow',
  'doctor/send-instant-link': 'share_instant_consultation_link_allow',
  'doctor/send-instant-link-rev1': 'share_instant_consultation_link_allow',
  'doctor/send-sms': 'send_message_allow',
  'doctor/create-group': 'create_patient_group_allow',
  'doctor/update-group': 'create_patient_group_allow',
};

export function checkRights(request: Request, path: string): void {
  if (rights[path]) needRight(request, rights[path]);
}

export function admission(path: string, entry: Answer | Admission): Admission {
  if (typeof entry !== 'function') return entry;
  const rule = rules.find(([start]) => path.startsWith(start));
  return { admits: rule ? rule[1] : everyRole, answer: entry };
}

export function admits({ admits }: Admission, caller: Caller): boolean {
  return admits === 'anyone' || admits.includes(caller.role);
}

const DOCTOR_NAME = /^(doctor_ids?|user_id)$/;

/**
 * Puts a `NamedDoctor` in the place of each id of a doctor that part of a request holds, so that no
 * operation can use one by itself. Callers' own ids stay, and so do those that anybody may ask about.
 */
export function namingDoctors<Part>(part: Part, { admits }: Admission, caller: Caller): Part {
  const isOpen = admits === 'anyone' || admits.includes('guest');
  if (isOpen || !practiceRoles.includes(caller.role)) return part;
  const read = (value: unknown, isDoctor = false): unknown => {
    if (Array.isArray(value)) return value.map((each) => read(each, isDoctor));
    if (value !== null && typeof value === 'object') {
      const fields = Object.entries(value);
      return Object.fromEntries(
        fields.map(([name, each]) => [name, read(each, DOCTOR_NAME.test(name))]),
      );
    }
    const id = isDoctor ? text(value) : '';
    return id && id !== caller.id ? new NamedDoctor(id) : value;
  };
  return read(part) as Part;
}
