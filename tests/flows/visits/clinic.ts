import type { Visit } from './visit';

export const clinicVisits: Visit[] = [];
