import { useEffect } from 'react';
import { AppEventBus } from '@/core/eventBus';
import { AppStore } from '@/core/store/store';
import { AUTOSAVE_TICK_MS } from '../autosave';
import { PrescriptionFieldFocus } from '../fieldFocus';
import { closeEditor } from '../jobs/leftBehind';
import { AUTO_SAVE_PRESCRIPTION } from '../worker';

/** Ticks while the menu is open, also under the steps, and saves once more when it closes. */
export function useAutosave(): void {
  useEffect(() => {
    const tick = () => AppStore.dispatch({ type: AUTO_SAVE_PRESCRIPTION });
    const timer = setInterval(tick, AUTOSAVE_TICK_MS);
    return () => {
      clearInterval(timer);
      AppEventBus.removeAllListeners(PrescriptionFieldFocus);
      closeEditor(AppStore);
    };
  }, []);
}
