import type { Visit } from './visit';

export const bookingVisits: Visit[] = [];
