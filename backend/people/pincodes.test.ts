/** @jest-environment node */
import { placeOfPincode } from './pincodes';

// Neighbours whose pincodes begin alike.
test.each([
  ['605001', 'Puducherry'],
  ['605602', 'Tamil Nadu'],
  ['160017', 'Chandigarh'],
  ['160062', 'Punjab'],
  ['246701', 'Uttar Pradesh'],
  ['246285', 'Uttarakhand'],
  ['403001', 'Goa'],
  ['416602', 'Maharashtra'],
  ['824201', 'Bihar'],
  ['834001', 'Jharkhand'],
  ['012345', undefined],
])('%s is in %s', (pincode, state) => {
  expect(placeOfPincode(pincode)?.state_name).toBe(state);
});
