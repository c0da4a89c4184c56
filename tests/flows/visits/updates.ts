import type { Visit } from './visit';

export const updatesVisits: Visit[] = [];
