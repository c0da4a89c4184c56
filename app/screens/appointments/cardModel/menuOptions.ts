/** One entry of a card's menu. The icon is a name of the icon font. */
export interface CardAction {
  name: string;
  icon: string;
}

export const MenuOptionsConsultationCard = {
  ViewDetails: { name: 'View Details', icon: 'account-details-outline' },
  ViewReceipt: { name: 'View Receipt', icon: 'receipt-text-outline' },
  ShareReceipt: { name: 'Share Receipt', icon: 'receipt-text-send-outline' },
  PatientEducation: { name: 'Share Patient Education Content', icon: 'book-open-outline' },
  ViewRx: { name: 'View Rx', icon: 'file-document-outline' },
  Cancel: { name: 'Cancel', icon: 'calendar-remove-outline' },
  MarkNoShow: { name: 'Mark No Show', icon: 'account-off-outline' },
  MarkCheckIn: { name: 'Mark Check In', icon: 'account-check-outline' },
  JoinCall: { name: 'Join Call', icon: 'video-outline' },
  Reschedule: { name: 'Reschedule', icon: 'calendar-clock-outline' },
  EditReciept: { name: 'Edit Receipt', icon: 'receipt-text-edit-outline' },
  ViewDocuments: { name: 'View Documents', icon: 'file-document-multiple-outline' },
  More: { name: 'More Options', icon: 'dots-horizontal' },
  RaiseInvoice: { name: 'Raise Invoice', icon: 'receipt-text-plus-outline' },
  StartIcon: { name: 'Start Con.', icon: 'play-circle-outline' },
  EndIcon: { name: 'End Con.', icon: 'stop-circle-outline' },
  UploadRx: { name: 'Upload Rx', icon: 'file-upload-outline' },
  ManageRx: { name: 'Manage Rx', icon: 'file-cog-outline' },
  CreateRx: { name: 'Create Rx', icon: 'file-document-plus-outline' },
  EditRx: { name: 'Edit Rx', icon: 'file-document-edit-outline' },
  ViewVitals: { name: 'View Vitals', icon: 'heart-pulse' },
  AddVitals: { name: 'Add Vitals', icon: 'heart-pulse' },
  EditVitals: { name: 'Edit Vitals', icon: 'heart-pulse' },
  Callnext: { name: 'Call Next', icon: 'account-arrow-right-outline' },
  EndAndScheduleFollowUp: { name: 'End & Schedule Follow-Up', icon: 'calendar-check-outline' },
  ScheduleFollowUp: { name: 'Schedule Follow-Up', icon: 'calendar-plus-outline' },
  AddBooking: { name: 'Add Booking', icon: 'calendar-account-outline' },
} satisfies Record<string, CardAction>;

export const viewDetails: CardAction = MenuOptionsConsultationCard.ViewDetails;
