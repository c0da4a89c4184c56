import type { PersonName } from './people';

export interface Webinar {
  id: string;
  title: string;
  description: string;
  starts_at: string;
  minutes: number;
  exclude_partial_doctors: boolean;
  registered_doctor_ids: string[];
  /** One after the other from the start. */
  agenda: { minutes: number; description: string }[];
  speakers: WebinarPerson[];
  moderators: WebinarPerson[];
  panelists: WebinarPerson[];
  testimonials: (WebinarPerson & { testimonial: string })[];
  documents: WebinarDocument[];
}

export interface WebinarPerson extends PersonName {
  designation: string;
  about: string;
}

export interface WebinarDocument {
  /** "Webinar Brochure", or "Mobile Banner" for the picture of the lobby. */
  type: string;
  title: string;
  /** Storage key. */
  key: string;
}
