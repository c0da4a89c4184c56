import type { Visit } from './visit';

export const prescriptionSectionsVisits: Visit[] = [];
