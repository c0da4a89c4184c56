import { acting } from '@/core/session/acting';

const context = {
  isStaff: false,
  isAdminDoctor: false,
  isConsultant: false,
  isMyClinic: true,
  selectedClinic: { clinic_id: '' },
  selectedDoctors: [],
  selectedSingleDoctor: { doctor_id: 'D1' },
};

export const ownDoctor = acting({ user_type: 'doctor', user_id: 'U1' }, context);

export const clinicStaff = acting(
  { user_type: 'staff', user_id: 'U1', staff_id: 'S7' },
  { ...context, isStaff: true, isMyClinic: false, selectedClinic: { clinic_id: 'C3' } },
);
