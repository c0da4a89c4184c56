/*
 * Lists visits to the dashboard as six different people, then to the doctor's profile and to the
 * account search and details. The dashboards are mapped from names, the account details are a
 * fixed object, and the profile is read from the backend on request.
 */
import type { Visit } from './visit';

/**
 * Spreading `false` adds nothing, so the four other people get no `showsLater` key at all, while
 * doctor and busyDoctor get 'Call Status'.
 */
const homes: Visit[] = (
  ['doctor', 'busyDoctor', 'onboardingDoctor', 'staff', 'clinicStaff', 'doctorStaff'] as const
).map((person) => ({
  person,
  route: 'MultipleDoctorAccountDashboardScreen',
  ...((person === 'doctor' || person === 'busyDoctor') && { showsLater: 'Call Status' }),
}));

/**
 * In the details, `days` is one string that holds a list in single quotes, not an array, and
 * JSON.parse would refuse it. The slot for today is likewise one string, with start and end joined
 * by ' - '.
 */
const accounts: Visit[] = [
  { person: 'clinicStaff', route: 'MultiDoctorAccountSearchScreen', params: {} },
  { person: 'clinicStaff', route: 'DocAccUpcomingAppointmentSearch' },
  {
    person: 'clinicStaff',
    route: 'MultiDoctorAccViewDetails',
    params: {
      details: {
        doctor_id: '2001',
        dr_name: 'Dr. Ananya Iyer',
        dr_first_name: 'Ananya',
        dr_phone_no: '+919876500001',
        dr_alternate_no: '',
        specialization: 'General Physician',
        profile_picture_url: '',
        short_url_slug: '',
        availability_slot_today: '09:00:00 - 21:00:00',
        date_wise_schedule: [
          {
            start_date: '2026-01-01',
            end_date: '2026-12-31',
            start_time: '09:00:00',
            end_time: '13:00:00',
            days: "['Monday', 'Wednesday', 'Friday']",
          },
        ],
        on_vacation: false,
        date_selected_on_vacation: false,
        is_delay_marked: false,
        fee: [{ consultation_type: 5, fees: 700 }],
        upcoming_vacation_start_date: '2030-05-06 00:00:00',
        upcoming_vacation_end_date: '2030-05-08 00:00:00',
      },
    },
  },
];

const profiles: Visit[] = [
  {
    person: 'doctor',
    route: 'ViewProfileScreen',
    params: ({ practice }) => {
      const doctor = practice.records.doctors.get('2001')!;
      // Spreads the doctor into a new object so that the practice's record stays as it is.
      // `display_name` comes after the spread and therefore wins over a field of that name in the
      // record.
      return { doctorProfileInfo: { ...doctor, display_name: doctor.specialization } };
    },
  },
  { person: 'doctor', route: 'BookConsultationScreen' },
];

export const dashboardVisits: Visit[] = [...homes, ...profiles, ...accounts];
