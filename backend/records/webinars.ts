export interface Webinar {
  id: string;
  title: string;
  description: string;
  speaker_name: string;
  starts_at: string;
  minutes: number;
  exclude_partial_doctors: boolean;
  registered_doctor_ids: string[];
}
