import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import type { LogKind } from './logs/logKinds';
import type { Id } from './records';

interface WizardStep {
  /** The position in the picker's list to start with; the first when absent. */
  selectedIndex?: number;
}

export interface AvailabilityStep extends WizardStep {
  /** The procedure to start with; empty for a default type. */
  procedureId?: Id;
  /** Opens the editor of a new range at once. */
  isShowSlots?: boolean;
  /** That editor's minute step. */
  duration?: string;
}

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    SchedulesAndFeesScreen: undefined;
    ManageSlotDurationAndFee: WizardStep | undefined;
    SetAvailability: AvailabilityStep | undefined;
    MyCalendar: WizardStep | undefined;
    MyVacation: undefined;
    BlukReschedule: undefined;
    MyScheduleAndFeesLogsScreen: { fromScreen: LogKind };
  }
}

export const scheduleRoutes = {
  SchedulesAndFeesScreen: screen(() => import('./SchedulesAndFees'), 'SchedulesAndFees'),
  ManageSlotDurationAndFee: screen(
    () => import('./fees/ManageSlotDurationAndFee'),
    'ManageSlotDurationAndFee',
  ),
  SetAvailability: screen(() => import('./availability/SetAvailability'), 'SetAvailability'),
  MyCalendar: screen(() => import('./calendar/MyCalendar'), 'MyCalendar'),
  MyVacation: screen(() => import('./vacation/MyVacation'), 'MyVacation'),
  BlukReschedule: screen(() => import('./bulk/BlukReschedule'), 'BlukReschedule'),
  MyScheduleAndFeesLogsScreen: screen(
    () => import('./logs/MyScheduleAndFeesLogsScreen'),
    'MyScheduleAndFeesLogsScreen',
  ),
} satisfies FeatureRoutes;
