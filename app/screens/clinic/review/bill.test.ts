import { isTooLateToPay, isValidPartial, openingMethod, totalOf, visitTimes } from './bill';

const bill = { consultation_fees: 500, total_fee: 500, total_discount: 49.5 };

test.each([
  [bill, 'cash', {}, 450.5],
  [bill, 'online', {}, 500],
  [{ consultation_fees: '500', total_discount: -50 }, 'cash', {}, 450],
  [{ total_fee: 0, total_fees: 477 }, 'online', {}, 477],
  [{ ...bill, total_fees: 477 }, 'online', { isResource: true }, 477],
  [{ ...bill, total_fees: 400 }, 'cash', { isResource: true, fromPresentDayBooking: true }, 400],
] as const)('the total of %j, %s', (record, method, params, total) => {
  expect(totalOf(record, method, params)).toBe(total);
});

test.each([49.5, -49.5])(
  'a partial payment is more than nothing and less than the fee after a discount of %d',
  (total_discount) => {
    const amounts = ['', '0', '1', '450', '451'];
    const isValid = (typed: string) => isValidPartial(typed, { ...bill, total_discount });
    expect(amounts.filter(isValid)).toEqual(['1', '450']);
  },
);

test.each([
  [{ appointment_type: 'Online' }, false, 'online'],
  [{ appointment_type: 'Online' }, true, 'online'],
  [{ payment_method: 'online' }, false, 'online'],
  [{ payment_method: 'online', fromPresentDayBooking: true }, false, 'cash'],
])('the method that %j opens with (walk-in: %s)', (params, isWalkIn, method) => {
  expect(openingMethod(params, isWalkIn)).toBe(method);
});

test.each([
  ['online', '2024-05-10', '10:01:00', false],
  ['online', '2024-05-10', '09:59', true],
  ['cash', '2024-05-10', '09:59', false],
  ['cash', '2024-05-09', '23:45', true],
] as const)('whether it is too late to pay %s for %s at %s', (...[method, day, time, expected]) => {
  const bill = { appointment_date: day, start_time: time };
  expect(isTooLateToPay(bill, method, '2024-05-10 10:00')).toBe(expected);
});

test('the times of all that was booked, each once, the earliest first', () => {
  const at = (appointment_date: string, start_time: string) => ({ appointment_date, start_time });
  const later = at('2024-05-11', '07:00:00');
  const appointment_details = [
    later,
    at('2024-05-10', '14:10:00'),
    at('2024-05-10', '09:30:00'),
    later,
  ];
  expect(visitTimes({ ...later, appointment_details })).toBe(
    '10 May 2024 at 09:30 AM\n10 May 2024 at 02:10 PM\n11 May 2024 at 07:00 AM',
  );
  expect(visitTimes({ ...later, appointment_details: [] })).toBe('11 May 2024 at 07:00 AM');
  expect(visitTimes({ appointment_date: '2024-05-11' })).toBe('');
});
