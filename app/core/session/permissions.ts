/** What clinic staff may do by default. The backend decides; the map only shapes the screens. */
const staffDefault = {
  access_knowledge_center_allow: false,
  add_edit_new_staff_name_and_number_allow: false,
  add_update_fees_for_regular_followup_allow: true,
  add_update_regular_followup_time_allow: true,
  cancel_upcoming_appointment_allow: true,
  create_manage_doctor_timeslot_allow: true,
  create_patient_group_allow: true,
  download_offline_patients_allow: false,
  download_transaction_data_allow: true,
  edit_prescriptions_allow: false,
  help_and_support_screen_allow: true,
  join_webinar_allow: false,
  register_for_upcoming_webinar_allow: false,
  reschedule_upcoming_appointment_allow: true,
  send_message_allow: true,
  share_instant_consultation_link_allow: true,
  share_rewards_allow: true,
  share_slug_url_allow: true,
  start_instant_consultation_allow: false,
  start_upcoming_consultation_allow: false,
  toggle_all_notification_reminder_to_patient_allow: true,
  upcoming_vacation_allow: true,
  update_account_details_allow: false,
  update_profile_details_allow: false,
  upload_manual_prescriptions_allow: true,
  upload_offline_patients_allow: true,
  view_details_of_document_uploaded_allow: true,
  view_details_of_patients_allow: true,
  view_offline_patients_allow: true,
  view_transaction_allow: true,
};

export type StaffAccess = keyof typeof staffDefault;

/** A flag that is missing denies. */
export type StaffPermissions = Partial<Record<StaffAccess, boolean>>;

function allAllowed(): StaffPermissions {
  const flags = Object.keys(staffDefault) as StaffAccess[];
  return Object.fromEntries(flags.map((flag) => [flag, true]));
}

/** One map for the process, replaced whole. Read flags live; never write into it. */
export let staffAccessPermissions: StaffPermissions = allAllowed();

/** Installs the permissions of a staff login; those of a login without any are the default. */
export function setStaffAccessPermissions(permission?: StaffPermissions | null): void {
  const hasFlags = permission && Object.keys(permission).length > 0;
  staffAccessPermissions = hasFlags ? permission : { ...staffDefault };
}

export function resetStaffAccessPermissions(): void {
  setStaffAccessPermissions(allAllowed());
}
