import { Newest } from '@/core/requests/ask';
import { testPractice } from '../../../../tests/testPractice';
import { getStateCity } from './place';

const { signedInAs } = testPractice();

test.each([
  ['492001', 'Chattisgarh', 22],
  ['605001', 'Pondicherry', 34],
  ['744101', 'Andaman And Nicobar Islands', 35],
  ['403001', 'Goa', 30],
  ['834001', 'Jharkhand', 20],
  ['249401', 'Uttarakhand', 5],
  ['247667', 'Uttarakhand', 5],
  ['396230', 'Dadra and Nagar Haveli', 26],
])('the pincode %s lies in %s', async (pincode, state, state_code) => {
  await signedInAs('clinicStaff');
  expect(await getStateCity(pincode, new Newest())).toMatchObject({
    outcome: 'found',
    place: { state, state_code },
  });
});
