/*
 * Lists visits to the help, question, ticket and web screens. Doctor and staff share three routes,
 * while the patient mostly has separate ones; the terms of use open in the same web screen for
 * doctor and patient.
 */
import type { Visit } from './visit';

/**
 * The page comes from the running backend, whose address is known only then.
 */
const terms = ({ url }: { url: string }) => ({
  incomingURL: `${url}/pages/terms-of-use`,
  incomingTitle: 'Terms of Use',
});

export const supportVisits: Visit[] = [
  ...(['doctor', 'staff'] as const).flatMap((person): Visit[] => [
    { person, route: 'CustomerHelpNSupport' },
    { person, route: 'FAQScreen', showsLater: 'Raise a Ticket' },
    { person, route: 'ZohoTicket' },
  ]),
  { person: 'onboardingDoctor', route: 'CustomerHelpNSupport' },
  { person: 'doctor', route: 'InnerWebviewScreen', params: terms },
  { person: 'patient', route: 'InnerWebviewScreen', params: terms },
  { person: 'patient', route: 'CustomerHelpNSupportPatient' },
  { person: 'patient', route: 'PFAQScreen', showsLater: 'Raise a Ticket' },
  { person: 'patient', route: 'ZohoTicketPatient' },
  { person: 'patient', route: 'CommonWebView' },
];
