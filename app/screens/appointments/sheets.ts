import { deferred } from '@/core/navigation/deferred';

/** Sheets whose code is loaded when they are first opened. */

export const ViewDetailsBottomDrawer = deferred(
  () => import('./details/ViewDetailsBottomDrawer'),
  'ViewDetailsBottomDrawer',
);

export const RescheduleDrawerDoctor = deferred(
  () => import('./reschedule/RescheduleDrawerDoctor'),
  'RescheduleDrawerDoctor',
);

export const ViewFiles = deferred(() => import('./documents/ViewFiles'), 'ViewFiles');
