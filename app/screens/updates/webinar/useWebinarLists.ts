import { saysNone } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { useOnSpecialization } from '@/core/session/useProfile';
import { UserData } from '@/core/session/userData';
import { useNewDay } from '@/core/time/useNewDay';
import { useOnReconnect } from '@/core/useNetwork';
import type { Body } from '@/services/operation';
import type { ReplyWith } from '@/services/request';
import { getPastWebinar, getUpcomingWebinar } from '@/services/updates';
import { useBusy } from '../useBusy';
import type { WebinarRecord } from '../webinarRecords';

function useList<Name extends string>(
  service: (body: Body) => Promise<ReplyWith<Record<Name, WebinarRecord[]>>>,
  name: Name,
  sort_order: 'asc' | 'desc',
) {
  const list = useLoaded([], async (need): Promise<WebinarRecord[]> => {
    const { user_id, specialization_id } = UserData;
    const body = {
      'authorizer-principal-id': { user_type: 1, user_id },
      doctor_id: user_id,
      doctor_specialization_id: specialization_id,
      sort_order,
    };
    return (await need(() => service(body), { none: saysNone }))?.[name] ?? [];
  });
  useOnSpecialization(list.reload);
  useNewDay(() => void list.reload());
  useOnReconnect(() => {
    if (list.face === 'failed') void list.reload();
  });
  return list;
}

/** The upcoming and the past webinars, in the order of their tabs. */
export function useWebinarLists() {
  const lists = [
    useList(getUpcomingWebinar, 'upcoming_webinar_list', 'asc'),
    useList(getPastWebinar, 'past_webinar_list', 'desc'),
  ];
  useBusy(lists.some(({ face }) => face === 'loading'));
  return lists;
}
