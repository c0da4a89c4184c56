import type { Visit } from './visit';

export const patientsVisits: Visit[] = [];
