import { deferred } from '@/core/navigation/deferred';

/** Sheets whose code is loaded when a card first opens them. */

export const ViewDetailsBottomDrawer = deferred(
  () => import('../details/ViewDetailsBottomDrawer'),
  'ViewDetailsBottomDrawer',
);

export const RescheduleDrawerDoctor = deferred(
  () => import('../reschedule/RescheduleDrawerDoctor'),
  'RescheduleDrawerDoctor',
);
