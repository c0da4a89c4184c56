import type { Visit } from './visit';

export const prescriptionVisits: Visit[] = [];
