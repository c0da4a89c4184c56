import {
  resetStaffAccessPermissions,
  setStaffAccessPermissions,
  staffAccessPermissions,
} from './permissions';

const denied = () =>
  Object.entries(staffAccessPermissions)
    .filter(([, isAllowed]) => !isAllowed)
    .map(([flag]) => flag);

test('the map of a login replaces the one before it, and a logout allows all again', () => {
  expect([denied().length, Object.keys(staffAccessPermissions).length]).toEqual([0, 30]);

  const own = { view_transaction_allow: true };
  setStaffAccessPermissions(own);
  expect(staffAccessPermissions).toBe(own);
  expect(staffAccessPermissions.view_offline_patients_allow).toBeFalsy();

  for (const none of [{}, null, undefined]) {
    setStaffAccessPermissions(none);
    expect(denied()).toEqual([
      'access_knowledge_center_allow',
      'add_edit_new_staff_name_and_number_allow',
      'download_offline_patients_allow',
      'edit_prescriptions_allow',
      'join_webinar_allow',
      'register_for_upcoming_webinar_allow',
      'start_instant_consultation_allow',
      'start_upcoming_consultation_allow',
      'update_account_details_allow',
      'update_profile_details_allow',
    ]);
  }

  resetStaffAccessPermissions();
  expect([denied().length, Object.keys(staffAccessPermissions).length]).toEqual([0, 30]);
});
