import { olderRole, resendCase } from './olderRequests';

test.each([
  [{ screenType: 'doctor' }, 'doctor', 'doctor'],
  [{ screenType: 'doctor', isStaffLogin: true }, 'staff', 'staff'],
  [{ screenType: 'patient' }, 'patient', 'patient'],
  [{ partialDoctorAlreadySet: true }, 'partialDoctor', 'partialDoctor'],
  [{ screenType: 'partialDoctor', newDoctor: true }, 'partialDoctor', 'partialDoctor'],
  [{ screenType: 'doctor', onBoardAppId: '7' }, 'doctor', 'partialDoctor'],
])('%j logs in as %s and gets another code as %s', (params, role, resent) => {
  expect([olderRole(params), resendCase(params).role]).toEqual([role, resent]);
});
