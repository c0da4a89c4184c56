import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { UserData } from '@/core/session/userData';
import { useAppSelector, useDispatch } from '@/core/store/hooks';
import { useNewDay } from '@/core/time/useNewDay';
import { useOnReconnect } from '@/core/useNetwork';
import { useOnChange, useOnLaterChange } from '@/core/useOnChange';
import { isLoggedIn } from '@/services/headers';
import type { WebinarParams } from '../params';
import { CALL_WEBINAR_DETAILS, RESET_WEBINAR, SET_WEBINAR_DETAILS } from '../webinarSlice';

export const useOpenWebinar = () => useAppSelector((state) => state.WebinarReducer);

/** Holds a webinar in the store for as long as the screen lives. */
export function useWebinar({ webinar_id }: WebinarParams) {
  const dispatch = useDispatch();
  const webinar = useOpenWebinar();
  const isFocused = useIsFocused();
  const { failedFetches, webinarDetails } = webinar;
  const isHeld = webinar.webinarId === String(webinar_id);
  const load = () => {
    dispatch({
      type: CALL_WEBINAR_DETAILS,
      payload: {
        'authorizer-principal-id': { user_type: '1', user_id: UserData.user_id },
        webinar_id,
      },
    });
  };

  useOnChange([webinar_id], load);
  useEffect(() => () => void dispatch({ type: RESET_WEBINAR }), [dispatch]);
  // A lobby above this screen has emptied the store as it closed.
  useOnLaterChange([isFocused, isHeld], () => {
    if (isFocused && !isHeld && isLoggedIn()) load();
  });
  useNewDay(load);
  useOnReconnect(() => {
    if (failedFetches.length > 0) load();
  });

  const hasFailed = failedFetches.includes(SET_WEBINAR_DETAILS) && !webinarDetails.statusCode;
  const face = webinar.isLoading || !isHeld ? 'loading' : hasFailed ? 'failed' : 'ready';
  return { webinar, face, isIncomplete: failedFetches.length > 0, load } as const;
}
