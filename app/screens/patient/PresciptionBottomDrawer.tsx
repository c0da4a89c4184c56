import { DoctorDrawer } from './drawer/DoctorDrawer';
import { PatientDrawer } from './drawer/PatientDrawer';
import type { DrawerProps } from './drawer/useFiles';

/** The prescriptions of one appointment, on a dimmed layer over the screen that renders it. */
export function PresciptionBottomDrawer({
  isPatient = false,
  ...props
}: DrawerProps & { isPatient?: boolean }) {
  return isPatient ? <PatientDrawer {...props} /> : <DoctorDrawer {...props} />;
}
