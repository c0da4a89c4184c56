import { act, renderHook, waitFor } from '@testing-library/react-native';
import { put } from '@/core/store/put';
import { SET_DIAGNOSIS } from '@/screens/prescription/slice';
import { testPractice } from '../../../../tests/testPractice';
import { templateSections } from './sections';
import { useTemplates } from './useTemplates';

const { practice, signedInAs } = testPractice();

test('a template whose answer was lost can be overridden at the next try', async () => {
  await signedInAs('doctor');
  const operation = 'POST api/v1/create_sectional_template';
  const { result } = renderHook(() => useTemplates(templateSections.diagnosis));
  await waitFor(() => expect(result.current.load.face).toBe('ready'));
  const save = (title: string, mayOverride: boolean) =>
    act(() => {
      put(SET_DIAGNOSIS, [{ title }]);
      return result.current.save('Joints', mayOverride);
    });

  practice.faults.add({ operation, times: 1, lost: true });
  const outcomes = [
    await save('Gout', false),
    await save('Gout', false),
    await save('Arthritis', true),
  ];
  expect(outcomes).toEqual(['failed', 'taken', 'saved']);
  const kept = practice.records.sectionalTemplates
    .all()
    .filter((one) => one.template_name === 'Joints');
  expect(kept).toMatchObject([{ section_details: [{ title: 'Arthritis' }] }]);
});
