import type { Visit } from './visit';

export const educationVisits: Visit[] = [];
