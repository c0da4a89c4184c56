import { act, renderHook } from '@testing-library/react-native';
import { testPractice } from '../../../../tests/testPractice';
import { openSavedPrescription } from '../../../../tests/testPrescription';
import { useVisitForm } from './useVisitForm';

const { practice, signedInAs } = testPractice();
beforeEach(() => signedInAs('doctor'));

type VisitForm = ReturnType<typeof useVisitForm>;

test.each<[string, string, (form: () => VisitForm) => void]>([
  [
    'what an iPhone corrects as the field loses the focus',
    '',
    (form) => {
      form().edit({ notes: 'Nto hers' });
      form().discard();
      form().edit({ notes: 'Not hers' });
      form().save();
    },
  ],
  [
    'no more than was typed since "Save"',
    'Hers',
    (form) => {
      form().edit({ notes: 'Hers' });
      form().keep();
      form().edit({ notes: 'Not hers' });
      form().save();
      form().discard();
    },
  ],
])('"Cancel" takes back %s', async (_, notes, steps) => {
  const visit = await openSavedPrescription(practice);
  const opened = { appointment_id: visit.id, notes: '' };
  const { result } = renderHook(() => useVisitForm(opened, false));
  act(() => steps(() => result.current));
  expect(await result.current.settle()).toBe(true);
  expect(visit.vitals?.notes ?? '').toBe(notes);
});
