import type { BackButton } from './backButton.types';

/** Who wants the key, the newest first. */
function claims<Handler>() {
  let entries: { handler: Handler }[] = [];
  return {
    all: () => entries.map(({ handler }) => handler),
    add(handler: Handler) {
      const entry = { handler };
      entries = [entry, ...entries];
      return () => {
        entries = entries.filter((other) => other !== entry);
      };
    },
  };
}

const modals = claims<() => void>();
const handlers = claims<() => boolean>();
const navigators = claims<() => boolean>();

export const holdBackButton: BackButton['holdBackButton'] = modals.add;
export const onBackButton: BackButton['onBackButton'] = handlers.add;
export const onUnclaimedBack: BackButton['onUnclaimedBack'] = navigators.add;

/** False when neither a modal window nor a handler has taken the press. */
function offer(): boolean {
  const [modal] = modals.all();
  if (!modal) return handlers.all().some((handler) => handler());
  modal();
  return true;
}

/** Escape closes what the back key closes, but doesn't make the navigator leave a screen. */
function followEscape(): void {
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.isComposing) return;
    if (event.repeat || offer()) event.preventDefault();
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
    if (offer() || navigators.all().some((goBack) => goBack())) history.forward();
    else history.back();
  });
}

if (typeof document !== 'undefined' && typeof history !== 'undefined') {
  followEscape();
  followHistory();
}
