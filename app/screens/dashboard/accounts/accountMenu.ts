import type { IconName } from '@/components/Icon';
import type { UserRecord } from '@/core/session/userData';
import type { DoctorAccount } from '../doctorAccount';

export type AccountAction = 'Doctor’s Info' | 'View Details' | 'Share Link' | 'Update Profile';

const icons: Record<AccountAction, IconName> = {
  'Doctor’s Info': 'stethoscope',
  'View Details': 'account-details-outline',
  'Share Link': 'share-variant-outline',
  'Update Profile': 'account-edit-outline',
};

/** Staff look at accounts and share them; doctors also edit them, and open their own profile. */
export function accountActions(
  { doctor_id }: DoctorAccount,
  user: UserRecord,
  isStaff: boolean,
): { name: AccountAction; icon: IconName }[] {
  const isOwn = String(doctor_id) === String(user.user_id);
  const names: AccountAction[] = isStaff
    ? ['View Details', 'Share Link']
    : ['View Details', 'Share Link', 'Update Profile'];
  if (!isStaff && isOwn) names.unshift('Doctor’s Info');
  return names.map((name) => ({ name, icon: icons[name] }));
}
