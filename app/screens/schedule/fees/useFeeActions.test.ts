import { renderHook } from '@testing-library/react-native';
import { currentActing } from '@/core/session/currentActing';
import { getProcedure } from '@/services/clinic';
import { fetchConsultationSettings } from '@/services/schedule';
import { testPractice } from '../../../../tests/testPractice';
import { durations } from '../durations';
import { edited, type FeeForm, procedureForm, typeForm, withFee } from './feeForm';
import { useFeeActions } from './useFeeActions';

const { practice, signedInAs } = testPractice();
const doctor_id = '2001';

const ofType = async () =>
  typeForm(5, (await fetchConsultationSettings({ consultation_type: 5, doctor_id })).data);
const ofProcedure = async () =>
  procedureForm((await getProcedure({ doctor_id })).procedure_details[0]);

/** The form on the screen, and its saving. */
async function opened(load: () => Promise<FeeForm>) {
  await signedInAs('doctor');
  const shown = { form: await load() };
  const props: any = { navigation: { isFocused: () => false }, route: {} };
  const choice: any = { who: currentActing(), entries: [] };
  const { result } = renderHook(() =>
    useFeeActions(props, choice, (update) => {
      shown.form = update(shown.form);
    }),
  );
  const service = practice.records.services.find(({ id, consultation_type }) =>
    shown.form.procedureId ? id === shown.form.procedureId : consultation_type === 5,
  )!;
  return { shown, service, save: (form: FeeForm) => result.current.save(form) };
}
const lasting = (form: FeeForm, minutes: number) =>
  edited(form, { durationSelectedIndex: durations.indexOf(minutes) });

test.each([
  ['a type', ofType],
  ['a procedure', ofProcedure],
])(
  'a fee of %s that was raised elsewhere stays when its duration is changed here',
  async (_, load) => {
    const { shown, service, save } = await opened(load);
    Object.assign(service, { fees: 900 });
    await save(lasting(shown.form, 25));
    expect(service).toMatchObject({ fees: 900, minutes: 25 });
    // What is saved is nobody's change any more.
    Object.assign(service, { minutes: 15 });
    await save(withFee(shown.form, '700'));
    expect(service).toMatchObject({ fees: 700, minutes: 15 });
  },
);

test('a fee is not emptied when its type is said to have no settings', async () => {
  const { shown, service, save } = await opened(ofType);
  const { fees } = service;
  const reply = { statusCode: 500, data: [] };
  practice.faults.add({ operation: 'POST doctor/get-consultation-settings-rev', times: 1, reply });
  await save(lasting(shown.form, 25));
  expect(service).toMatchObject({ fees, minutes: 25 });
});
