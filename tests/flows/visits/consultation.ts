import type { Visit } from './visit';

export const consultationVisits: Visit[] = [];
