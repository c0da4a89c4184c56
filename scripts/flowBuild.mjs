import { buildWeb } from './setup.mjs';

// The build that the flows walk through: any route can be opened, and every login is offered.
buildWeb('.build/flows', { EXPO_PUBLIC_TOUR: 'true', EXPO_PUBLIC_ENVIRONMENT: 'QA' });
