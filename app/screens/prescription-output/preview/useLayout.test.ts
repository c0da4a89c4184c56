import { act, renderHook } from '@testing-library/react-native';
import { ERX_LANG_LIST } from '@/core/records/prescriptionTables';
import { Newest } from '@/core/requests/ask';
import { runLoad } from '@/core/requests/load';
import { testPractice } from '../../../../tests/testPractice';
import { openSavedPrescription } from '../../../../tests/testPrescription';
import { previewErxApi } from './requests';
import { useLayout } from './useLayout';

const { practice, signedInAs } = testPractice();

async function open() {
  const outcome = await runLoad(new Newest(), previewErxApi);
  if (!outcome?.ok) throw new Error('No preview');
  return renderHook(() => useLayout(outcome.data, false)).result;
}

test("a prescription opens again in its own language, where a backend knows no more than the doctor's", async () => {
  await signedInAs('doctor');
  const { prescription } = await openSavedPrescription(practice);
  const first = await open();
  expect(first.current.language.label).toBe('English');
  const hindi = ERX_LANG_LIST.find(({ label }) => label === 'Hindi')!;
  await act(() => first.current.onSelect(hindi));
  practice.records.printLayouts.remove(prescription!.id);
  const again = await open();
  expect(again.current.language).toBe(hindi);
  expect(again.current.document).toMatch(/दवा का नाम.*\d दिन/s);
});
