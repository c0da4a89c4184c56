import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { StaffFormParams } from './staff/staffMember';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    SettingsScreen: undefined;
    AccountInfoCard: undefined;
    AccountUpdate: undefined;
    MyTransactionsScreen: undefined;
    NotificationScreen: undefined;
    ManageStaffMembersScreen: undefined;
    AddNewStaffMemberScreen: StaffFormParams;
  }
}

export const adminRoutes = {
  SettingsScreen: screen(() => import('./settings/SettingsScreen'), 'SettingsScreen'),
  AccountInfoCard: screen(() => import('./settings/AccountInfoCard'), 'AccountInfoCard'),
  AccountUpdate: screen(() => import('./settings/AccountUpdateRequest'), 'AccountUpdateRequest'),
  MyTransactionsScreen: screen(() => import('./transactions/MyTransactions'), 'MyTransactions'),
  NotificationScreen: screen(() => import('./reminders/NotificationScreen'), 'NotificationScreen'),
  ManageStaffMembersScreen: screen(
    () => import('./staff/ManageStaffMembers'),
    'ManageStaffMembers',
  ),
  AddNewStaffMemberScreen: screen(() => import('./staff/AddNewStaffMember'), 'AddNewStaffMember'),
} satisfies FeatureRoutes;
