import type { Admission, Answer, Caller, Role } from './operation';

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

export function admission(path: string, entry: Answer | Admission): Admission {
  if (typeof entry !== 'function') return entry;
  const rule = rules.find(([start]) => path.startsWith(start));
  return { admits: rule ? rule[1] : everyRole, answer: entry };
}

export function admits({ admits }: Admission, caller: Caller): boolean {
  return admits === 'anyone' || admits.includes(caller.role);
}
