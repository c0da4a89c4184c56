import type { PageClosing } from './pageClosing.types';

export const askBeforeClosing: PageClosing['askBeforeClosing'] = (isUnsaved) => {
  if (typeof document === 'undefined') return;
  window.addEventListener('beforeunload', (event) => {
    if (isUnsaved()) event.preventDefault();
  });
};
