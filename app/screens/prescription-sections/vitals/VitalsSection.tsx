import { type Ref, useState } from 'react';
import { FailedLine } from '@/components/lists/FailedLine';
import { saveEditorSettings } from '@/screens/prescription/editorSettings';
import { loadVitals } from '@/screens/prescription/shownVitals';
import { usePrescription } from '../frame/prescriptionState';
import { SettingsSheet, SwitchLine } from '../frame/SettingsSheet';
import { StepCard } from '../frame/StepCard';
import { finishTyping } from '../frame/typing';
import { PastVitalsdisplayView } from './PastVitalsdisplayView';
import { PrescriptionVitalsfield, type VitalsCardHandle } from './PrescriptionVitalsfield';

/** The card "Vitals" of the first step, with its settings and the earlier visits. */
export function VitalsSection({ ref }: { ref?: Ref<VitalsCardHandle> }) {
  const [areSettingsOpen, setAreSettingsOpen] = useState(false);
  const appointment_id = usePrescription((prescription) => prescription.appointment_id);
  const areVitalsUnknown = usePrescription((prescription) => prescription.areVitalsUnknown);
  const option = usePrescription(({ selectedMenuOptions }) => selectedMenuOptions.Vitals);
  if (!option?.selection) return null;

  const showsPast = !!option.hidePastVitals;
  const save = (flag: 'includeInErx' | 'hidePastVitals') => (isOn: boolean) =>
    void saveEditorSettings({ options: { Vitals: { [flag]: isOn } } });
  return (
    <>
      <StepCard
        header="Vitals"
        settingIcon="cog-outline"
        settingIconOnPress={() => {
          finishTyping();
          setAreSettingsOpen(true);
        }}
      >
        {areVitalsUnknown ? (
          <FailedLine
            text="Vitals could not be loaded"
            onRetry={() => loadVitals(appointment_id)}
          />
        ) : (
          <PrescriptionVitalsfield ref={ref} />
        )}
        {showsPast && <PastVitalsdisplayView appointment_id={appointment_id} />}
      </StepCard>
      {areSettingsOpen && (
        <SettingsSheet onClose={() => setAreSettingsOpen(false)}>
          <SwitchLine
            text="Want to print Vitals on Prescription?"
            value={!!option.includeInErx}
            onToggle={save('includeInErx')}
          />
          <SwitchLine
            text="Wanted to see previous Vitals of the patient?"
            value={showsPast}
            onToggle={save('hidePastVitals')}
          />
        </SettingsSheet>
      )}
    </>
  );
}
