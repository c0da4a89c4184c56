import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';

export const appointmentsRoutes: FeatureRoutes = {
  DocumentsScreen: screen(() => import('./documents/DocumentsScreen'), 'DocumentsScreen'),
  ScheduleFollowUpScreen: screen(
    () => import('./followUp/ScheduleFollowUpScreen'),
    'ScheduleFollowUpScreen',
  ),
};
