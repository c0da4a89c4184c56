/** The dialogs of the home and of the appointment cards. */
export const dialogType = {
  onGoingAppointment: 'ON Going Appointment',
  upcomingAppointment: 'Upcoming Appointment',
  markNoShow: 'Mark No Show',
  markChecIn: 'Mark Check In',
  upComingWebinar: 'Upcoming Webinars',
  activeCard: 'Active Card',
  upcomingJoin: 'Upcoming Join',
  closeCurrentAppt: 'close appoint',
} as const;
