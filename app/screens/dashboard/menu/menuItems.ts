/** The route of every destination of the side menu. Screens pass theirs as the current scene. */
export const MenuItems = {
  dashboard: 'MultipleDoctorAccountDashboardScreen',
  mySchedule: 'SchedulesAndFeesScreen',
  accounts: 'AccountInfoCard',
  previousCheckups: 'PreviousCheckups',
  bookAppointment: 'BookAppointmentFromSlug',
  patientDashboard: 'PatientDashboardScreen',
  customerHelpNSupport: 'CustomerHelpNSupport',
  customerHelpNSupportPatient: 'CustomerHelpNSupportPatient',
  settings: 'SettingsScreen',
  logout: 'Login',
  rewards: 'RewardsScreen',
  MyPatients: 'MyPatientsScreen',
  DoctorKnowledgeCenter: 'PEMScreen',
  MessageFromDoctor: 'MessageScreen',
  MyTransactions: 'MyTransactionsScreen',
  DoctorMedUpdates: 'DoctorMedshots',
  PastAppointment: 'PendingAppoitmentsScreen',
  WebinarScreen: 'WebinarScreen',
  staffDashboardScreen: 'MultipleDoctorAccountDashboardScreen',
  MultipleDoctorAccountDashboardScreen: 'MultipleDoctorAccountDashboardScreen',
  PEMPatientScreen: 'PEMPatientScreen',
} as const;

/** The rewards have a name here, but neither a screen nor an entry. */
export type MenuKey = Exclude<keyof typeof MenuItems, 'rewards'>;
export type MenuRoute = (typeof MenuItems)[MenuKey];
