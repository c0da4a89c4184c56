import { useState } from 'react';
import { isIOS } from '@/core/device';
import { deferred } from '@/core/navigation/deferred';
import { APP_REVIEW_EVENT, AppReviewDialog, callRedirectionApi } from '@/core/notices/appReview';
import { useBusEvent } from '@/core/store/hooks';
import { openUrl } from '@/platform/links';
import { env } from '@/services/settings';

const RatingQuestion = deferred(() => import('./RatingQuestion'), 'RatingQuestion');

/** Asks for a rating in the store, above whatever screen is open. */
export function ShowAppReviewPopUp() {
  const [isVisible, setIsVisible] = useState(false);
  useBusEvent(APP_REVIEW_EVENT, (payload: { isVisible: boolean }) =>
    setIsVisible(payload.isVisible),
  );
  if (!isVisible) return null;

  const answer = (redirected: '0' | '1') => {
    callRedirectionApi(redirected);
    AppReviewDialog.hideAppReviewDialog();
  };
  return (
    <RatingQuestion
      store={isIOS ? 'app store' : 'google play'}
      onYes={() => {
        answer('1');
        openUrl(isIOS ? env.appStoreListing : env.playStoreListing).catch(() => {});
      }}
      onNo={() => answer('0')}
    />
  );
}
