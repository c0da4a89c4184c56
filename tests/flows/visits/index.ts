/*
 * Joins the visit lists of the separate subjects into one array. The order of the spreads, not of
 * the imports, sets the order of the visits, beginning with sign-in. A new subject list needs both
 * an import and a spread here, since nothing collects the lists by itself.
 */
import { adminVisits } from './admin';
import { appointmentsVisits } from './appointments';
import { authVisits } from './auth';
import { bookingVisits } from './booking';
import { clinicVisits } from './clinic';
import { consultationVisits } from './consultation';
import { dashboardVisits } from './dashboard';
import { educationVisits } from './education';
import { patientVisits } from './patient';
import { patientsVisits } from './patients';
import { prescriptionVisits } from './prescription';
import { prescriptionOutputVisits } from './prescriptionOutput';
import { prescriptionSectionsVisits } from './prescriptionSections';
import { scheduleVisits } from './schedule';
import { sharedVisits } from './shared';
import { supportVisits } from './support';
import { updatesVisits } from './updates';
import type { Visit } from './visit';

/**
 * Passes the type on, so that code using the list can take both from this one module. It is a
 * type-only export and leaves nothing at run time.
 */
export type { Visit };

/** Every screen that exists, as every role that may open it. The tour walks through them. */
export const visits: Visit[] = [
  ...authVisits,
  ...dashboardVisits,
  ...appointmentsVisits,
  ...consultationVisits,
  ...prescriptionVisits,
  ...prescriptionSectionsVisits,
  ...prescriptionOutputVisits,
  ...bookingVisits,
  ...patientVisits,
  ...clinicVisits,
  ...scheduleVisits,
  ...patientsVisits,
  ...adminVisits,
  ...educationVisits,
  ...updatesVisits,
  ...supportVisits,
  ...sharedVisits,
];
