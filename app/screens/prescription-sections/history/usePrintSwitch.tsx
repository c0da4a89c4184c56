import { useState } from 'react';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { saveEditorSettings } from '@/screens/prescription/editorSettings';
import { SettingsSheet, SwitchLine } from '../frame/SettingsSheet';
import { finishTyping } from '../frame/typing';

const names = {
  Diagnosis: 'Diagnosis',
  PatientExamination: 'Examinations',
  ObstetricCalculator: 'Obstetric Calculator',
};

/** Whether a section is printed: spread `gear` on its card, and draw `sheet`. Closing it saves. */
export function usePrintSwitch(section: keyof typeof names) {
  /** Absent while the sheet is closed. */
  const [includeInErx, setIncludeInErx] = useState<boolean>();
  const open = () => {
    finishTyping();
    setIncludeInErx(!!currentPrescription().selectedMenuOptions[section]?.includeInErx);
  };
  const close = () => {
    setIncludeInErx(undefined);
    void saveEditorSettings({ options: { [section]: { includeInErx } } });
  };
  return {
    gear: { settingIcon: 'cog-outline', settingIconOnPress: open } as const,
    sheet: includeInErx !== undefined && (
      <SettingsSheet onClose={close}>
        <SwitchLine
          text={`Want to print ${names[section]} on Prescription?`}
          value={includeInErx}
          onToggle={setIncludeInErx}
        />
      </SettingsSheet>
    ),
  };
}
