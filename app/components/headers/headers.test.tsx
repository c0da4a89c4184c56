import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import { Text } from '@/components/Text';
import { createStore } from '@/core/store/store';
import {
  SET_ALL_AVAILABLE_DOCTORS,
  SET_ALL_HOSPITALS,
  SET_SELECTED_CLINIC,
  SET_STAFF_DETAILS,
} from '@/screens/dashboard/slice';
import { DoctorSelector } from './DoctorSelector';
import { NavigationHeaderMyClinic } from './NavigationHeaderMyClinic';
import { UniversalNavigationHeader } from './UniversalNavigationHeader';

jest.mock('./DoctorSelector', () => ({ DoctorSelector: () => null }));

const clinic = { clinic_id: '7', clinic_name: 'Sanjeevani Clinic' };
const administered = { ...clinic, doctor_role_name: 'Administrator' };
const doctors = [{ doctor_id: '1', dr_first_name: 'Ananya', clinic_id: '7' }];

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function show(header: ReactElement, actions: { type: string; payload?: unknown }[]) {
  const store = createStore();
  for (const action of actions) store.dispatch(action);
  render(<Provider store={store}>{header}</Provider>);
}

const clinics = { type: SET_ALL_HOSPITALS, payload: [clinic] };
const staff = { type: SET_STAFF_DETAILS, payload: false };
const select = (payload: unknown) => ({ type: SET_SELECTED_CLINIC, payload });

test.each([
  { who: 'the own practice, at home', actions: [], isDashboard: true, avatar: true },
  { who: 'the own practice, elsewhere', actions: [] },
  { who: 'staff', actions: [staff], selector: true },
  { who: 'staff, doctors hidden', actions: [staff], hideDoctors: true },
  { who: 'an administrator', actions: [select(administered)], selector: true },
  { who: 'a consultant', actions: [select(clinic)], isDashboard: true },
])('the right end of the clinic header for $who', (row) => {
  show(<NavigationHeaderMyClinic isDashboard={row.isDashboard} hideDoctors={row.hideDoctors} />, [
    clinics,
    ...row.actions,
  ]);
  expect(screen.queryAllByRole('button', { name: 'Profile' })).toHaveLength(row.avatar ? 1 : 0);
  expect(screen.UNSAFE_queryAllByType(DoctorSelector)).toHaveLength(row.selector ? 1 : 0);
});

test('a single practice has no clinic header', () => {
  show(<NavigationHeaderMyClinic isDashboard />, [{ type: SET_ALL_HOSPITALS, payload: [] }]);
  expect(screen.toJSON()).toBeNull();
});

test.each([
  { isStaff: false, hideDoctor: false, rightView: 1, selector: 0 },
  { isStaff: true, hideDoctor: false, rightView: 0, selector: 1 },
  { isStaff: true, hideDoctor: true, rightView: 0, selector: 0 },
])(
  'the right end of the common header: %j',
  async ({ isStaff, hideDoctor, rightView, selector }) => {
    const goBack = jest.fn();
    show(
      <UniversalNavigationHeader
        title="My Patients"
        goBack={goBack}
        isStaff={isStaff}
        hideDoctor={hideDoctor}
        showRightView
        rightView={() => <Text>Edit</Text>}
      />,
      [{ type: SET_ALL_AVAILABLE_DOCTORS, payload: doctors }],
    );
    expect(screen.queryAllByText('Edit')).toHaveLength(rightView);
    expect(screen.UNSAFE_queryAllByType(DoctorSelector)).toHaveLength(selector);
    fireEvent.press(screen.getByRole('button', { name: 'Go back' }));
    expect(goBack).toHaveBeenCalledTimes(1);
  },
);
