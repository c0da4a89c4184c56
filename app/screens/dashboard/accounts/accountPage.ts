import type { Need } from '@/core/requests/load';
import type { Page } from '@/core/requests/usePages';
import { getDoctorAccounts } from '@/services/practice';
import { type DoctorAccount, getParsedSelectedDoctors } from '../doctorAccount';
import type { accountQuery } from './accountQuery';

export const idOfAccount = ({ doctor_id }: DoctorAccount) => doctor_id;

export async function accountPage(
  query: ReturnType<typeof accountQuery>,
  need: Need,
): Promise<Page<DoctorAccount>> {
  const { data, total_count } = await need((cancelToken) =>
    getDoctorAccounts({ ...query, cancelToken }),
  );
  return { rows: getParsedSelectedDoctors(data ?? []), total: Number(total_count ?? 0) };
}
