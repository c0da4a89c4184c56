import { optionsToWire, patched } from '../../app/screens/prescription/menu/settingsWire';
import { defaultMenuOptions, Sort_Option } from '../../app/screens/prescription/menuOptions';
import type { Practices } from './practices';
import type { World } from './world';

/** Wherever Dr. Iyer works, her prescriptions show the diagnosis and the vitals too. */
export function addEditorSettings(
  { records }: World,
  { ananya, sanjeevani, lotus }: Practices,
): void {
  const printed = { includeInErx: true };
  const options = patched(defaultMenuOptions, { Diagnosis: printed, Vitals: printed });
  // The own practice goes by the doctor's id.
  for (const clinic_id of [ananya.id, sanjeevani.id, lotus.id]) {
    records.userSettings.add({
      id: `ePrescriptions ${ananya.id} ${clinic_id}`,
      user_id: ananya.id,
      clinic_id,
      section_type: 'ePrescriptions',
      values: {
        filter_options: optionsToWire(options),
        sort_options: Sort_Option,
        default_erx_template_id: '',
      },
    });
  }
}
