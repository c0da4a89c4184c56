import { useRef, useState } from 'react';
import type { View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/navigate';
import type { FieldKey } from '@/screens/prescription/fieldFocus';
import { DrugsCard } from './drugs/DrugsCard';
import type { DrugViewHandle } from './drugs/DrugView';
import { uploadMedication } from './drugs/saves';
import { cancelSearches } from './drugs/searches';
import { FilesCard } from './files/FilesCard';
import { useIsSelected } from './frame/prescriptionState';
import { StepFrame } from './frame/StepFrame';
import type { StepScroll } from './frame/stepScroll';

/** The third step of a prescription. */
export function DrugFilesScreen(props: ScreenProps<'DrugFilesScreen'>) {
  const page = useRef<StepScroll>(null);
  const firstDrug = useRef<DrugViewHandle>(null);
  const files = useRef<View>(null);
  const hasDrugs = useIsSelected('DrugMedicine');
  const hasFiles = useIsSelected('Files');
  const [isSaving, setIsSaving] = useState(false);

  const focusToField = (key?: FieldKey) => {
    if (key === 'Drugs') firstDrug.current?.drugInputFocus();
    if (key === 'Files') page.current?.scrollToView(files.current);
  };

  const save = async (goOn?: () => void) => {
    // Its results would come down on the terms that the next step searches.
    cancelSearches();
    setIsSaving(true);
    const isSaved = await uploadMedication();
    setIsSaving(false);
    if (isSaved) goOn?.();
  };

  return (
    <StepFrame
      {...props}
      ref={page}
      focusField={focusToField}
      isSaving={isSaving}
      onSave={save}
      onSkipped={() => save()}
    >
      {hasDrugs && <DrugsCard firstRef={firstDrug} />}
      {hasFiles && (
        <FilesCard
          ref={files}
          onListed={() => props.route.params?.fromERX === 'Files' && focusToField('Files')}
        />
      )}
    </StepFrame>
  );
}
