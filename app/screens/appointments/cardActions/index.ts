/*
 * Maps the name of a chosen menu entry to the function that carries it out. `runs` ties each menu
 * key to a runner, `byName` turns those keys into the names shown, and `runCardAction` looks the
 * name up and passes on host and name.
 */
import { emptyFunction } from '@/core/notices/snackbar';
import { MenuOptionsConsultationCard as menu } from '../cardModel/menuOptions';
import * as consultation from './consultation';
import type { CardHost, CardSheet } from './host';
import * as screens from './screens';

type Run = (host: CardHost, action: string) => void;

const open =
  (sheet: CardSheet): Run =>
  (host) =>
    host.open(sheet);

function cancel(host: CardHost): void {
  if (host.isFromDoctorDashboard) {
    host.setSelectedAppointmentData?.(host.card);
    host.setisShowCancelModal?.(true);
  } else {
    host.open('cancel');
  }
  // Runs for both dialogs, 50 ms after the request to open one; a host without the callback is
  // left alone.
  setTimeout(() => host.setDisableSwipeCallback?.(true), 50);
}

/**
 * The key type makes the compiler ask for a runner whenever an entry is added to the menu.
 * `openVitals` and `openInvoice` are called here once, to build their runners.
 */
const runs: Record<keyof typeof menu, Run> = {
  ViewDetails: open('details'),
  ViewDocuments: screens.openDocuments,
  More: open('menu'),
  ViewReceipt: screens.viewReceipt,
  ShareReceipt: screens.shareReceipt,
  JoinCall: consultation.joinCall,
  StartIcon: consultation.start,
  EndIcon: consultation.end,
  EndAndScheduleFollowUp: consultation.endAndScheduleFollowUp,
  ScheduleFollowUp: consultation.scheduleFollowUp,
  MarkCheckIn: consultation.checkIn,
  Callnext: consultation.callNext,
  MarkNoShow: open('noShow'),
  Cancel: cancel,
  Reschedule: open('reschedule'),
  ViewVitals: open('vitals'),
  AddVitals: screens.openVitals(),
  EditVitals: screens.openVitals({ editVitals: true }),
  RaiseInvoice: screens.openInvoice(),
  EditReciept: screens.openInvoice({ editReciept: true }),
  CreateRx: screens.editPrescription,
  EditRx: screens.editPrescription,
  UploadRx: screens.editPrescription,
  ManageRx: screens.editPrescription,
  ViewRx: screens.viewPrescription,
  PatientEducation: screens.shareEducation,
  AddBooking: screens.addBooking,
};

/**
 * Keyed by name because callers pass the text, such as "End Con.", which leads to
 * `consultation.end`. Names must differ: of two equal ones the later would win.
 */
const byName = new Map(
  Object.entries(runs).map(([key, run]) => [menu[key as keyof typeof menu].name, run]),
);

/** Carries out an entry of a card's menu. */
export function runCardAction(host: CardHost, action: string): void {
  (byName.get(action) ?? emptyFunction)(host, action);
}
