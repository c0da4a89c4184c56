import type { Visit } from './visit';

export const supportVisits: Visit[] = [];
