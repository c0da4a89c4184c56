import { UserData } from '@/core/session/userData';
import { cloudwatchError } from '@/services/remoteLog';

/** Tells the remote log of a failure that has no reply of the backend. */
export function callCloudwatchErro(message: string, findkey: string): void {
  void cloudwatchError({ doctor_id: UserData.user_id, template_selected: false, findkey }, message);
}
