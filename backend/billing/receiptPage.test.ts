import { testBackend } from '../testClient';
import { receiptPage } from './receiptPage';

const { practice } = testBackend();

test('a receipt keeps clear of what is printed on the paper of the doctor, but not of a clinic', () => {
  const { records } = practice;
  const visit = records.appointments.find(({ doctor_id }) => doctor_id === '2004')!;
  const margins = { unit: 'cm', rcptTop: '5.', rcptRight: '0', rcptBottom: '', rcptLeft: '.5' };
  Object.assign(records.letterheads.get('2004')!.custom_margin_dimensions, margins);
  const own = 'margin-top: 5cm;margin-right: 0cm;margin-left: 0.5cm;';
  expect(receiptPage(records, { ...visit, clinic_id: '' })).toContain(own);
  expect(receiptPage(records, { ...visit, clinic_id: '610001' })).not.toContain(own);
});
