import { useEffect, useRef, useState } from 'react';
import { showSnackBar } from '@/core/notices/snackbar';
import { useAppSelector } from '@/core/store/hooks';
import { AppStore } from '@/core/store/store';
import type { ComposerHandle } from '@/screens/education/AddShareContent';
import { RESET_ARTICLE } from '@/screens/education/shareSlice';

const CONFIRMATION_MS = 1000;

export const clearComposer = () => void AppStore.dispatch({ type: RESET_ARTICLE });

/** Something to read for the patient, picked or written while the doctor waits. */
export function useEducation(patient_id: string | number) {
  const { NVRContent, media, description } = useAppSelector(
    (state) => state.PEMShareContentReducer,
  );
  const [mode, setMode] = useState<'closed' | 'picking' | 'preview'>('closed');
  const [isShared, setIsShared] = useState(false);
  const composer = useRef<ComposerHandle>(null);

  // What was written or recorded for somebody else is not for this patient.
  useEffect(clearComposer, []);

  useEffect(() => {
    if (!isShared) return;
    const timer = setTimeout(() => {
      setIsShared(false);
      setMode((now) => (now === 'preview' ? 'picking' : now));
    }, CONFIRMATION_MS);
    return () => clearTimeout(timer);
  }, [isShared]);

  const share = () => {
    const post = { patient_id, selectedArticles: NVRContent, media, description };
    composer.current?.sharePEMContent(post, (hasWorked) => {
      if (!hasWorked) return showSnackBar('Sharing failed, please try again.');
      setIsShared(true);
      clearComposer();
    });
  };
  const close = () => {
    setMode('closed');
    clearComposer();
  };

  const hasArticles = NVRContent.length > 0;
  const isBlank = !hasArticles && !media?.uri && !description;
  return { mode, setMode, close, composer, share, isShared, hasArticles, isBlank };
}

export type Education = ReturnType<typeof useEducation>;
