import { UserData } from '@/core/session/userData';
import { callBackend, get, post } from './operation';
import { env } from './settings';

/** Medical updates and webinars. */

const updates = { base: 'muApiPath' } as const;

export const muSpecialityList = get('api/v1/specialties', updates);

export const muSpecialityMapping = () =>
  callBackend('POST', 'api/v1/specialty', {
    ...updates,
    data: { specialization_id: UserData.specialization_id },
  });

export const muDisplay = post('api/v1/journals/med_display', updates);
export const muListingPage = post('api/v1/journals/listing_page', updates);
export const medUpdatesSearchArticle = post('api/v1/journals/search', updates);
export const muDetails = post('api/v1/journals/view_description', updates);
export const muLikeDislike = post('api/v1/journals/reactions', updates);
export const medShareJournal = post('api/v1/journals/share_content', updates);

/** Asks for the full text of an article. */
export const requestMedUpdatesArticle = post('api/v1/articles/requests', updates);

/** The short share link of an article is `url_short` of the reply. */
export const fetchShortURL = (url_long = '') =>
  callBackend('POST', 'admin_shrink_url', {
    base: 'shortenerUrl',
    headers: 'json',
    data: { url_long, cdn_prefix: env.shortLinkDomain },
  });

export const getUpcomingWebinar = post('doctor/get-upcoming-webinars');
export const getPastWebinar = post('doctor/get-past-webinars');
export const getWebinarDetails = post('doctor/get-webinar');
export const getWebinarAgenda = post('support/get-agenda');
export const getWebinarSpeaker = post('support/get-speaker');
export const getWebinarPanelist = post('support/get-panelist');
export const getWebinarModerator = post('support/get-moderator');
export const getWebinarTestimonial = post('support/get-testimonial');
export const registerForWebinar = post('doctor/webinar-registration');
export const getWebinarMeetingDetails = post('doctor/get-webinar-meeting-details');
