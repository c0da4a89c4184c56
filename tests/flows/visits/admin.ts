import type { Visit } from './visit';

export const adminVisits: Visit[] = [];
