/*
 * Names the screens for a doctor's patients, messages and groups, and ties each name to its
 * parameters and its module. The types join the app's shared route list, while the table pairs the
 * same names with import functions, so a new screen needs an entry in both.
 */
import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { CreateGroupParams, GroupDetailsParams, PatientDetailParams } from './params';
import type { SentSmsRecord } from './records';

/**
 * Merges into the existing interface and leaves nothing at run time.
 */
declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    MyPatientsScreen: undefined;
    MyPatientsDetailScreen: PatientDetailParams;
    MessageScreen: undefined;
    /** `created_at` as it is shown: DD/MM/YYYY. */
    SentMessageDescription: SentSmsRecord;
    GroupScreen: Record<string, never> | undefined;
    AddPatientsScreen: undefined;
    CreateGroupScreen: CreateGroupParams;
    GroupDetailsScreen: GroupDetailsParams;
  }
}

/**
 * `satisfies` checks the table but keeps its exact keys in the type.
 */
export const patientsRoutes = {
  MyPatientsScreen: screen(() => import('./list/MyPatients'), 'MyPatients'),
  MyPatientsDetailScreen: screen(() => import('./detail/MyPatientsDetail'), 'MyPatientsDetail'),
  MessageScreen: screen(() => import('./messages/ScreenForMessage'), 'ScreenForMessage'),
  SentMessageDescription: screen(
    () => import('./messages/SentMessageDescription'),
    'SentMessageDescription',
  ),
  GroupScreen: screen(() => import('./groups/GroupScreen'), 'GroupScreen'),
  AddPatientsScreen: screen(() => import('./groups/AddPatientsScreen'), 'AddPatientsScreen'),
  CreateGroupScreen: screen(() => import('./groups/CreateGroup'), 'CreateGroup'),
  GroupDetailsScreen: screen(() => import('./groups/GroupDetails'), 'GroupDetails'),
} satisfies FeatureRoutes;
