import { listGroups } from '@/services/patients';
import { testPractice } from '../../../../tests/testPractice';
import { readGroup } from '../contacts/contacts';
import { saveGroupChange } from './groupChanges';

const { practice, signedInAs, calls } = testPractice();
const UPDATE = 'POST doctor/update-group';

/** The disabled group of three, as the screen gets it and as the backend keeps it. */
async function fluCamp() {
  await signedInAs('doctor');
  const { group_list } = await listGroups({ doctor_id: '2001' });
  return { group: readGroup(group_list[2]), stored: practice.records.careGroups.get('group-3')! };
}

test('a disabled group loses a member and stays disabled; then it is turned on and off', async () => {
  let { group, stored } = await fluCamp();
  const [a, b, c] = group.patient_info;
  ({ group } = await saveGroupChange('2001', group, { kind: 'remove', member: b }));
  expect(stored).toMatchObject({ status: 3, patient_ids: [a.patient_id, c.patient_id] });
  for (const kind of ['enable', 'disable', 'enable'] as const) {
    ({ group } = await saveGroupChange('2001', group, { kind }));
  }
  expect(calls(UPDATE).map(({ body }) => Object(body).status)).toEqual(['1', 3, '4', '3', '4']);
  expect(stored).toMatchObject({ status: 1, group_name: 'Flu Camp' });
  expect(group.patient_info).toEqual([a, c]);
});

test('when the second of a pair fails, that is said and the group shows as enabled', async () => {
  const { group, stored } = await fluCamp();
  practice.faults.add({ operation: UPDATE, times: 1, delay: 1 });
  practice.faults.add({ operation: UPDATE, reply: { statusCode: 500, message: 'Busy' } });
  expect(await saveGroupChange('2001', group, { kind: 'rename', name: 'Flu' })).toMatchObject({
    ok: false,
    message: 'Busy',
    group: { group_name: 'Flu', status: 1 },
  });
  expect(stored).toMatchObject({ group_name: 'Flu', status: 1 });
});

test('a group keeps what another device has changed meanwhile', async () => {
  const { group, stored } = await fluCamp();
  const [a, , c] = group.patient_info;
  Object.assign(stored, { status: 1, patient_ids: [a.patient_id, c.patient_id] });
  const { group: left } = await saveGroupChange('2001', group, { kind: 'remove', member: c });
  expect(stored).toMatchObject({ status: 1, patient_ids: [a.patient_id] });
  expect(left.patient_info).toEqual([a]);
});

test('a group whose deletion was not heard of is deleted once more', async () => {
  const { group } = await fluCamp();
  practice.faults.add({ operation: UPDATE, times: 1, lost: true });
  const remove = () => saveGroupChange('2001', group, { kind: 'delete' });
  expect(await remove()).toMatchObject({ ok: false });
  expect(await remove()).toMatchObject({ ok: true });
});
