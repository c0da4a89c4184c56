import { type ReactNode, type Ref, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoDocumentsArt } from '@/assets/art/NoDocumentsArt';
import { EmptyView } from '@/components/lists/EmptyView';
import { put } from '@/core/store/put';
import { useOnChange } from '@/core/useOnChange';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { markTemplateChanged, useIsSelected, usePrescription } from '../frame/prescriptionState';
import { StepCard } from '../frame/StepCard';
import { useStepScroll } from '../frame/stepScroll';
import { finishTyping } from '../frame/typing';
import { usePrintSwitch } from '../history/usePrintSwitch';
import type { TagInputHandle } from '../terms/TagTextInput';
import { Finding } from './Finding';
import { type FindingKind, finding, findingKinds } from './findings';

interface Props {
  kind: FindingKind;
  /** The term input of the first item. */
  firstRef?: Ref<TagInputHandle>;
  /** Stands above the items. */
  children?: ReactNode;
}

/** The numbered diagnoses or examinations of the prescription. */
export function FindingsCard({ kind, firstRef, children }: Props) {
  const { header, section, list, noun, add, remove, removal } = findingKinds[kind];
  const isSelected = useIsSelected(section);
  const count = usePrescription((prescription) => prescription[list].length);
  const { gear, sheet } = usePrintSwitch(section);
  // Items go by their position: after a deletion, no input keeps what it held for another item.
  const [deletions, setDeletions] = useState(0);
  const items = useRef<View>(null);
  const wasAdded = useRef(false);
  const { reveal } = useStepScroll();

  useOnChange([], () => {
    if (currentPrescription()[list].length === 0) put(add, finding());
  });
  if (!isSelected) return null;

  const deleteAt = (position: number) => {
    finishTyping();
    const held = currentPrescription()[list];
    put(remove, removal(held, position));
    if (held[position]?.title || held[position]?.description) markTemplateChanged();
    setDeletions(deletions + 1);
  };

  return (
    <>
      <StepCard
        header={header}
        {...gear}
        rightIcon="plus"
        rightIconLabel={`Add ${noun}`}
        rightIconOnPress={() => {
          wasAdded.current = true;
          put(add, finding());
        }}
      >
        {children}
        <View
          ref={items}
          style={styles.items}
          onLayout={() => {
            if (wasAdded.current) reveal(items.current);
            wasAdded.current = false;
          }}
        >
          {Array.from({ length: count }, (_, position) => (
            <Finding
              key={`${deletions} ${position}`}
              ref={position === 0 ? firstRef : undefined}
              kind={kind}
              position={position}
              onDelete={() => deleteAt(position)}
            />
          ))}
          {count === 0 && (
            <EmptyView
              picture={<NoDocumentsArt width={250} height={120} />}
              title="No Data Found"
            />
          )}
        </View>
      </StepCard>
      {sheet}
    </>
  );
}

const styles = StyleSheet.create({
  items: { gap: 20 },
});
