import type { Visit } from './visit';

export const patientVisits: Visit[] = [];
