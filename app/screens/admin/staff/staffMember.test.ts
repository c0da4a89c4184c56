/** @jest-environment ./tests/losAngeles.js */
import { addedOn, editedFields, processFullName, refusedRename } from './staffMember';

const member = {
  staff_id: '7',
  prefix_name: 'Mr',
  first_name: 'ravi',
  middle_name: '',
  last_name: 'kumar ',
  phone_no: '+919123456780',
  created_at: '2024-03-04 19:00:00',
};

it('hands the form the name without prefix and blanks', () => {
  expect(editedFields(member)).toEqual({
    staffId: '7',
    fullName: 'Ravi Kumar',
    phoneNumber: '9123456780',
  });
});

it('shows the practice’s day of the addition', () => {
  expect(addedOn(member)).toBe('05 Mar, 2024');
  expect(addedOn({ ...member, created_at: '' })).toBe('-');
});

it.each([
  ['Ravi', 'Ravi', '', ''],
  [' Ravi Kumar ', 'Ravi', '', 'Kumar'],
  ['Ravi  K S Rao', 'Ravi', 'K S', 'Rao'],
])('splits "%s"', (name, first, middle, last) => {
  expect(processFullName(name)).toEqual({ first, middle, last });
});

it('blames other doctors only when the answer names the staff member', () => {
  const typed = { fullName: 'Ravi', phoneNumber: '9123456780' };
  expect(refusedRename({ message: 'Not now' }, typed)).toEqual(['Not now']);
  expect(refusedRename({ message: 'No', staff_name: 'Ravi Rao' }, typed).join('')).toMatch(
    /with 9123456780 is associated with other doctors with the name of {2}Ravi Rao\.$/,
  );
});
