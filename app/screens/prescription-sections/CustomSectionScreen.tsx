import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { NoDocumentsArt } from '@/assets/art/NoDocumentsArt';
import { Button } from '@/components/Button';
import { EmptyView } from '@/components/lists/EmptyView';
import type { ScreenProps } from '@/core/navigation/navigate';
import { put } from '@/core/store/put';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { SET_CUSTOM_SECTIONS } from '@/screens/prescription/slice';
import { UPDATE_PRESCRIPTION } from '@/screens/prescription/worker';
import { CustomSection } from './custom/CustomSection';
import { MOST_SECTIONS, withNewSection } from './custom/customSections';
import { usePrescription } from './frame/prescriptionState';
import { StepFrame } from './frame/StepFrame';
import { finishTyping } from './frame/typing';
import type { TagInputHandle } from './terms/TagTextInput';

function addSection(): void {
  finishTyping();
  put(SET_CUSTOM_SECTIONS, withNewSection(currentPrescription().customSection));
}

/** The last step of a prescription: sections of the doctor's own making. */
export function CustomSectionScreen(props: ScreenProps<'CustomSectionScreen'>) {
  const sections = usePrescription(({ customSection }) => customSection);
  const firstFields = useRef<(TagInputHandle | null)[]>([]);
  return (
    <StepFrame
      {...props}
      focusField={(key) => firstFields.current[Number(key) - 1]?.focusInputField()}
      aboveButtons={
        sections.length < MOST_SECTIONS && (
          <Button
            variant="secondary"
            title="Add Custom Section"
            icon="plus"
            style={styles.add}
            onPress={addSection}
          />
        )
      }
      onSave={(goOn) => {
        put(UPDATE_PRESCRIPTION, {});
        goOn();
      }}
    >
      {sections.map((section, at) => (
        <CustomSection
          key={at}
          section={section}
          position={at}
          firstRef={(input) => {
            firstFields.current[at] = input;
          }}
        />
      ))}
      {sections.length === 0 && (
        <EmptyView
          picture={<NoDocumentsArt width={250} height={120} />}
          title="No Custom Sections"
          text="Up to three sections of your own can be printed on the prescription"
          style={styles.empty}
        />
      )}
    </StepFrame>
  );
}

const styles = StyleSheet.create({
  add: { height: 50 },
  empty: { flexGrow: 1 },
});
