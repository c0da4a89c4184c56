import type { IconName } from '@/components/Icon';
import type { StaffPermissions } from '@/core/session/permissions';

export interface SettingsRow {
  title: string;
  icon: IconName;
  route:
    | 'NotificationScreen'
    | 'ManageStaffMembersScreen'
    | 'DisplayScreen'
    | 'CustomerHelpNSupport';
  isAllowed: boolean;
}

export function settingsRows(
  { isSingleClinic, isMyClinic }: { isSingleClinic: boolean; isMyClinic: boolean },
  rights: StaffPermissions,
): SettingsRow[] {
  const mayGetHelp = Boolean(rights.help_and_support_screen_allow);
  const displays: SettingsRow = {
    title: "Display's",
    icon: 'monitor',
    route: 'DisplayScreen',
    isAllowed: mayGetHelp,
  };
  return [
    {
      title: 'Reminders',
      icon: 'bell-outline',
      route: 'NotificationScreen',
      isAllowed: Boolean(rights.toggle_all_notification_reminder_to_patient_allow),
    },
    {
      title: isSingleClinic ? 'Manage Staff Members' : 'Manage Clinic Staff Members',
      icon: 'account-multiple-outline',
      route: 'ManageStaffMembersScreen',
      isAllowed: Boolean(rights.add_edit_new_staff_name_and_number_allow),
    },
    ...(isMyClinic || isSingleClinic ? [] : [displays]),
    {
      title: 'Help & Support',
      icon: 'headset',
      route: 'CustomerHelpNSupport',
      isAllowed: mayGetHelp,
    },
  ];
}
