/**
 * Every deployment value of the application: hosts, pages, keys. They are fixed when the
 * application is built, from the variables that `.env.example` lists. The bundler puts a variable's
 * value in only where its name is written out in full. Without any, everything points at the local
 * practice backend.
 */

export type Environment = 'PROD' | 'QA' | 'UAT' | 'MAINT';

const pageOrigin = typeof document === 'undefined' ? '' : document.location?.origin;

/** Where the local practice backend listens; in a browser it also serves the page. */
const local = process.env.EXPO_PUBLIC_LOCAL_BACKEND || pageOrigin || 'http://127.0.0.1:8740';

const doctorContentHost =
  process.env.EXPO_PUBLIC_DOCTOR_CONTENT_HOST || 'doctor-content.noverra.example';

export const env = {
  // Services
  apiPath: process.env.EXPO_PUBLIC_API_PATH || `${local}/api/main/`,
  pemPath: process.env.EXPO_PUBLIC_PEM_PATH || `${local}/api/education/`,
  muApiPath: process.env.EXPO_PUBLIC_MU_API_PATH || `${local}/api/updates/`,
  pharmacistUrl: process.env.EXPO_PUBLIC_PHARMACIST_URL || `${local}/api/pharmacy/`,
  /** The current token is appended to it. */
  socketUrl: process.env.EXPO_PUBLIC_SOCKET_URL || `${local.replace(/^http/, 'ws')}/prod?token=`,
  /** Where browsers find each other for a video call; phones have the video service for that. */
  roomSignalUrl: process.env.EXPO_PUBLIC_ROOM_SIGNAL_URL || `${local.replace(/^http/, 'ws')}/room`,
  imgpath: process.env.EXPO_PUBLIC_IMG_PATH || `${local}/files/`,
  filePath: process.env.EXPO_PUBLIC_FILE_PATH || `${local}/files/`,
  /** Base of the growth charts' reference tables ("erx_graph_csv/..."). */
  growthChartPath: process.env.EXPO_PUBLIC_GROWTH_CHART_PATH || `${local}/files/`,
  shortenerUrl: process.env.EXPO_PUBLIC_SHORTENER_URL || `${local}/shortener/`,
  shortLinkDomain: process.env.EXPO_PUBLIC_SHORT_LINK_DOMAIN || 'go.noverra.example',
  geocodingUrl: process.env.EXPO_PUBLIC_GEOCODING_URL || `${local}/geocoding/`,
  geocodingToken: process.env.EXPO_PUBLIC_GEOCODING_TOKEN || '',
  geocodingAddress: process.env.EXPO_PUBLIC_GEOCODING_ADDRESS || 'Connaught Place, New Delhi',

  // Identity of this application
  environment: (process.env.EXPO_PUBLIC_ENVIRONMENT || 'PROD') as Environment,
  applicationSource: process.env.EXPO_PUBLIC_APPLICATION_SOURCE || 'noverra-app',
  /** What the backend accepts from a client that has not logged in. */
  applicationToken: process.env.EXPO_PUBLIC_APPLICATION_TOKEN || '0'.repeat(56),

  // Remote log; there is none without the two keys
  logUrl: process.env.EXPO_PUBLIC_LOG_URL || `${local}/log/`,
  logAccessKeyId: process.env.EXPO_PUBLIC_LOG_ACCESS_KEY_ID || '',
  logSecretAccessKey: process.env.EXPO_PUBLIC_LOG_SECRET_ACCESS_KEY || '',

  // Payment, push and social services
  paymentKey: process.env.EXPO_PUBLIC_PAYMENT_KEY || '',
  oneSignalAppID: process.env.EXPO_PUBLIC_ONE_SIGNAL_APP_ID || '',
  /** Where the push service takes a notice for one device. */
  pushNoticeUrl: process.env.EXPO_PUBLIC_PUSH_NOTICE_URL || '',
  fb_app_id: process.env.EXPO_PUBLIC_FB_APP_ID || '',

  // Web pages
  url: process.env.EXPO_PUBLIC_URL || `${local}/`,
  terms_of_use: process.env.EXPO_PUBLIC_TERMS_OF_USE || `${local}/pages/terms-of-use`,
  privacy_policy: process.env.EXPO_PUBLIC_PRIVACY_POLICY || `${local}/pages/privacy-policy`,
  hcp_policy: process.env.EXPO_PUBLIC_HCP_POLICY || `${local}/pages/hcp-policy`,
  company: process.env.EXPO_PUBLIC_COMPANY || `${local}/pages/investors`,
  /** Without a closing "/". */
  displayUrl: process.env.EXPO_PUBLIC_DISPLAY_URL || local,
  /** On another host than the doctor content, or its links open as doctor content. */
  muSharePath: process.env.EXPO_PUBLIC_MU_SHARE_PATH || `${local}/clinic/description/`,
  doctorContentHost,
  doctorContentHostDevelopment:
    process.env.EXPO_PUBLIC_DOCTOR_CONTENT_HOST_DEVELOPMENT || 'doctor-content-dev.noverra.example',
  knowledgeCenterDoctor:
    process.env.EXPO_PUBLIC_KNOWLEDGE_CENTER_DOCTOR ||
    `https://${doctorContentHost}/knowledge-center?doctorId=`,
  shareContentUrl:
    process.env.EXPO_PUBLIC_SHARE_CONTENT_URL || `https://${doctorContentHost}/share?doctorId=`,
  medShotsDoctor:
    process.env.EXPO_PUBLIC_MED_SHOTS_DOCTOR || `https://${doctorContentHost}/shots?doctorId=`,
  knowledgeCenterPatient:
    process.env.EXPO_PUBLIC_KNOWLEDGE_CENTER_PATIENT ||
    `${local}/pages/knowledge-center?patientId=`,
  /** The national health authority's list of facilities that help with a health ID. */
  healthIdFacilities:
    process.env.EXPO_PUBLIC_HEALTH_ID_FACILITIES || `${local}/pages/health-id-facilities`,
  doctorEnglishVideo:
    process.env.EXPO_PUBLIC_DOCTOR_ENGLISH_VIDEO || `${local}/files/videos/doctor-english.mp4`,
  doctorHinidVideo:
    process.env.EXPO_PUBLIC_DOCTOR_HINDI_VIDEO || `${local}/files/videos/doctor-hindi.mp4`,
  patientEnglishVideo:
    process.env.EXPO_PUBLIC_PATIENT_ENGLISH_VIDEO || `${local}/files/videos/patient-english.mp4`,
  patientHindiVideo:
    process.env.EXPO_PUBLIC_PATIENT_HINDI_VIDEO || `${local}/files/videos/patient-hindi.mp4`,
  // Hosts of others: a bare name, without "https://"
  /** Stylesheets and files of the faces that a printed prescription uses. */
  fontStylesheetHost: process.env.EXPO_PUBLIC_FONT_STYLESHEET_HOST || 'fonts.googleapis.com',
  fontFileHost: process.env.EXPO_PUBLIC_FONT_FILE_HOST || 'fonts.gstatic.com',
  messengerShareHost: process.env.EXPO_PUBLIC_MESSENGER_SHARE_HOST || 'api.whatsapp.com',

  // Application stores
  appStoreListing: process.env.EXPO_PUBLIC_APP_STORE_LISTING || `${local}/pages/app-store`,
  playStoreListing: process.env.EXPO_PUBLIC_PLAY_STORE_LISTING || `${local}/pages/play-store`,
  /** Answers with the published version of the iOS application. */
  appStoreLookup: process.env.EXPO_PUBLIC_APP_STORE_LOOKUP || `${local}/pages/app-store-lookup`,
  /** The Play Store's page of the Android application, which names its version. */
  playStoreLookup: process.env.EXPO_PUBLIC_PLAY_STORE_LOOKUP || `${local}/pages/play-store-lookup`,

  // Help
  salesPhoneNumber: process.env.EXPO_PUBLIC_SALES_PHONE_NUMBER || '1800 000 0001',
  supportPhoneNumber: process.env.EXPO_PUBLIC_SUPPORT_PHONE_NUMBER || '1800 000 0002',
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL || 'support@noverra.example',
  muSupportEmail: process.env.EXPO_PUBLIC_MU_SUPPORT_EMAIL || 'updates@noverra.example',
  twitterPage: process.env.EXPO_PUBLIC_TWITTER_PAGE || `${local}/pages/twitter`,
  facebookPage: process.env.EXPO_PUBLIC_FACEBOOK_PAGE || `${local}/pages/facebook`,
  linkedInPage: process.env.EXPO_PUBLIC_LINKED_IN_PAGE || `${local}/pages/linkedin`,

  // Practice
  /** First password of a doctor who registers by code alone; without it the doctor chooses one. */
  newDoctorInitialPassword: process.env.EXPO_PUBLIC_NEW_DOCTOR_INITIAL_PASSWORD || '',
  /** Which set of message templates the backend offers. */
  careTemplateSetId:
    process.env.EXPO_PUBLIC_CARE_TEMPLATE_SET_ID || '00000000-0000-4000-8000-000000000001',
};
