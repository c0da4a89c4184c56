/** Asks the home of doctors and staff to load its doctor accounts again. */
export const StaffDashboardRefresh = 'StaffDashboardRefresh';

/** A vacation covers the home's day now: `{ selectedDate, clinic_id }`. */
export const MarkDelayRefresh = 'MarkDelayRefresh';

/** The doctor has left a call, which may go on. */
export const ClinicOnHoldCard = 'ClinicOnHoldCard';
