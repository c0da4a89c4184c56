import { GlobalLoader } from '@/core/notices/loaders';
import { guardSession } from '@/core/session/sessionGuard';
import { showAlert } from '@/platform/alert';
import { watchAppState } from '@/platform/appState';
import { askBeforeClosing } from '@/platform/pageClosing';
import { isAnythingOwed, saveAllOwed } from '@/screens/prescription/owedSave';
import { finishTyping } from '@/screens/prescription-sections/frame/typing';

const PATIENCE_MS = 15_000;

/** What was typed is saved before the application, its page or the session goes. */
export function keepUnsavedWork(): void {
  watchAppState((state) => {
    if (state !== 'background') return;
    finishTyping();
    void saveAllOwed();
  });
  askBeforeClosing(() => {
    finishTyping();
    const isOwed = isAnythingOwed();
    if (isOwed) void saveAllOwed();
    return isOwed;
  });
  guardSession(endOnceSaved);
}

async function endOnceSaved(end: () => void): Promise<void> {
  finishTyping();
  if (!isAnythingOwed()) return end();
  GlobalLoader.showLoader();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const patience = new Promise<boolean>((giveUp) => {
    timer = setTimeout(() => giveUp(false), PATIENCE_MS);
  });
  const isSaved = await Promise.race([saveAllOwed(), patience]);
  clearTimeout(timer);
  GlobalLoader.hideLoader();
  if (isSaved) return end();
  showAlert('Changes not saved yet', 'What you wrote last is lost if you leave now.', [
    { text: 'Stay', style: 'cancel' },
    { text: 'Try Again', onPress: () => void endOnceSaved(end) },
    { text: 'Leave', style: 'destructive', onPress: end },
  ]);
}
