import { UserData } from '@/core/session/userData';
import { useAppSelector } from '@/core/store/hooks';
import type { SpecialityChoice } from './records';
import type { MedUpdatesState } from './slice';
import { CallDisplayMedUpdates } from './worker';

export const useUpdates = <Value>(select: (state: MedUpdatesState) => Value): Value =>
  useAppSelector((state) => select(state.MedUpdatesReducer));

/** The action that loads the home's sections for a speciality. */
export const sectionsOf = ({ id }: SpecialityChoice) => ({
  type: CallDisplayMedUpdates,
  payload: { speciality_id: id || null, user_id: UserData.user_id },
});
