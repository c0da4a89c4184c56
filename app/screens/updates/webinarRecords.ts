/**
 * Records of the webinars. Their times are India's wall clock, a date, a blank and a time with
 * seconds, whatever offset follows them.
 */

type Id = string | number;

/** A row of the upcoming or past webinars. Yes and no are the texts "True" and "False". */
export interface WebinarRecord {
  webinar_id: Id;
  webinar_title: string;
  description: string;
  webinar_link: string;
  webinar_start_date_time: string;
  webinar_end_date_time: string;
  is_doctor_registered: string;
  /** Hidden from doctors whose onboarding is unfinished. */
  exclude_partial_doctors: string;
}

export interface WebinarDocumentRecord {
  /** Holds "Brochure" for the brochure and "Mobile" for the picture of the lobby. */
  document_type?: string;
  /** Only the first is used. */
  document_path?: string[];
  document_title: string;
}

export interface WebinarPersonRecord {
  prefix_name: string;
  first_name: string;
  middle_name: string;
  last_name: string;
  designation: string;
  about: string;
  profile_picture_url: string[];
  testimonial?: string;
}

export interface WebinarAgendaItem {
  start_date_time: string;
  end_date_time: string;
  description: string;
}

/** "No records found" in the message stands for an empty list. */
interface WebinarReply {
  statusCode: number;
  message: string;
}

export interface WebinarDetailsRecord extends WebinarReply {
  title: string;
  description: string;
  start_date_time: string;
  end_date_time: string;
  contact_email: string;
  contact_phone: string;
  webinar_documents: WebinarDocumentRecord[];
}

export interface WebinarMeetingRecord extends WebinarReply {
  unique_zoom_registration_link: string;
}

/** A reply that holds one list, under a name of its own. */
export type WebinarListReply<Name extends string, Item> = WebinarReply & Record<Name, Item[]>;
