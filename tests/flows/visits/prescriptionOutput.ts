import type { Visit } from './visit';

export const prescriptionOutputVisits: Visit[] = [];
