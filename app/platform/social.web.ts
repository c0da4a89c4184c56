import type { Social } from './social.types';

/** The social SDK counts installations of the phone application: a browser has none. */
export const startSocialSdk: Social['startSocialSdk'] = async () => {};
