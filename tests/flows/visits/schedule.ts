import type { Visit } from './visit';

export const scheduleVisits: Visit[] = [];
