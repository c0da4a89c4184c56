import type { BackButton } from './backButton.types';
import { claimBack, claims, holdBack, offerBack } from './backClaims';

const navigators = claims<() => boolean>();

export const holdBackButton: BackButton['holdBackButton'] = holdBack;
export const onBackButton: BackButton['onBackButton'] = claimBack;
export const onUnclaimedBack: BackButton['onUnclaimedBack'] = navigators.add;
export const backGesture: BackButton['backGesture'] = {};

/** Escape closes what the back key closes, but doesn't make the navigator leave a screen. */
function followEscape(): void {
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.isComposing) return;
    if (event.repeat || offerBack()) event.preventDefault();
  };
  // The toolkit's modal would take the key's release for a second press.
  const onKeyUp = (event: KeyboardEvent) => event.key === 'Escape' && event.stopPropagation();
  window.addEventListener('keydown', onKeyDown, true);
  window.addEventListener('keyup', onKeyUp, true);
}

/**
 * The application stands on a second entry of the browser's history, so that Back arrives here. It
 * is added when the user acts and returned to afterwards: browsers skip entries added at other times.
 */
function followHistory(): void {
  const isOnOwnEntry = () => history.state?.takesBack === true;
  const enter = () => isOnOwnEntry() || history.pushState({ takesBack: true }, '');
  window.addEventListener('pointerup', enter, true);
  window.addEventListener('keyup', enter, true);
  window.addEventListener('popstate', () => {
    if (isOnOwnEntry()) return;
    if (offerBack() || navigators.all().some((goBack) => goBack())) history.forward();
    else history.back();
  });
}

if (typeof document !== 'undefined' && typeof history !== 'undefined') {
  followEscape();
  followHistory();
}
