import { UserData } from '@/core/session/userData';
import { encoded, get, type PathOf, type PathTo, post, put } from './operation';

/** Patient education: the doctor's library, posts shared with patients, and the patient's side. */

type Id = string | number;

const pem = { base: 'pemPath' } as const;

/** (keyword, all articles, articles per page, page) */
const articles = <Path extends PathOf<'GET'>>(path: Path, all = false) =>
  get(
    (keyword = 'All', allArticles = all, perPage = 3, page = 1): PathTo<`GET ${Path}`> =>
      path +
      encoded`?keyword=${keyword}&specialization_id=${UserData.specialization_id}&page_number=${page}&articles_per_page=${perPage}&all_articles=${allArticles}`,
    pem,
  );

/** (all content, posts per page, page) */
const feed = <Path extends PathOf<'GET'>>(path: Path) =>
  get(
    (allContent = false, perPage = 6, page = 1): PathTo<`GET ${Path}`> =>
      path + encoded`?page_number=${page}&content_per_page=${perPage}&all_content=${allContent}`,
    pem,
  );

const keywords = <Path extends PathOf<'GET'>>(path: Path) =>
  get(
    (): PathTo<`GET ${Path}`> => path + encoded`?specialization_id=${UserData.specialization_id}`,
    pem,
  );

const search = <Path extends PathOf<'GET'>>(path: Path) =>
  get(
    (text: string): PathTo<`GET ${Path}`> =>
      path + encoded`?specialization_id=${UserData.specialization_id}&query=${text}`,
    pem,
  );

/** What belongs to a post that a doctor has shared. */
const ofPost = <Path extends PathOf<'GET'>>(path: Path) =>
  get(
    (sharedContentId: Id): PathTo<`GET ${Path}`> =>
      path + encoded`?doctor_shared_content_id=${sharedContentId}`,
    pem,
  );

export const pemGetAllArticles = articles('doctor/get-all-articles', true);
export const pemHealthContent = articles('doctor/get-nvr-health-content');
export const pemRecommendedPatientContent = articles('doctor/get-recommended-patient-content');
export const pemTrendingPatientContent = articles('doctor/get-trending-patient-content');

export const pemSavedContent = get(
  (allArticles = false, perPage = 3, page = 1) =>
    encoded<'GET doctor/get-saved-article-content'>`doctor/get-saved-article-content?user_id=${UserData.user_id}&keyword=All&specialization_id=${UserData.specialization_id}&page_number=${page}&articles_per_page=${perPage}&all_articles=${allArticles}`,
  pem,
);

export const pemContentFeeds = feed('doctor/get-content-feeds');
export const getAllContentPEMPatient = feed('patient/get-content-feeds');

export const getAllSavedContentPEMPatient = get(
  (allArticles?: boolean) =>
    encoded<'GET patient/get-saved-content'>`patient/get-saved-content?page_number=1&articles_per_page=3&all_articles=${allArticles}`,
  pem,
);

export const pemGetAllArticlesKeywords = keywords('doctor/get-all-keywords');
export const pemHealthContentKeywords = keywords('doctor/get-nvr-health-keywords');

export const pemRecommendedPatientContentKeywords = keywords(
  'doctor/get-recommended-patient-keywords',
);

export const pemTrendingPatientContentKeywords = keywords('doctor/get-trending-patient-keywords');
export const searchAllArticleContent = search('search/all-articles');
export const searchNVRHealthContent = search('search/nvr-health-content');
export const serachRecommendedPatientContent = search('search/recommended-patient-content');
export const searchTrendingPatientContent = search('search/trending-patient-content');

export const searchPatientContent = get(
  (text: string) => encoded<'GET search/patient-articles'>`search/patient-articles?query=${text}`,
  pem,
);

export const viewPEMAArticleContent = get(
  (articleId: Id) =>
    encoded<'GET doctor/view-pem-content-detail'>`doctor/view-pem-content-detail?specialization_id=${UserData.specialization_id}&article_id=${articleId}`,
  pem,
);

export const viewPEMArticlePatient = get(
  (articleId: Id) =>
    encoded<'GET patient/view-pem-content-detail'>`patient/view-pem-content-detail?article_id=${articleId}`,
  pem,
);

export const pemSaveArticleContent = post('doctor/save-article-content', pem);
export const pemRemoveArticleContent = post('doctor/remove-saved-article-content', pem);
export const pemPatientSaveArticleContent = post('patient/save-article-content', pem);
export const pemPatientRemoveArticleContent = post('patient/remove-saved-content', pem);
export const viewContentFeed = ofPost('doctor/view-feed-content');
export const viewContentFeedPatient = ofPost('patient/view-feed-content');
export const pemContentLikes = ofPost('doctor/get-content-likes');
export const pemContentLikesPatient = ofPost('patient/get-content-likes');
export const pemContentComments = ofPost('doctor/get-content-comments');
export const pemContentCommentsPatient = ofPost('patient/get-content-comments');
export const pemContentShares = ofPost('doctor/get-content-shares');
export const pemContentLike = post('doctor/add-content-like', pem);
export const pemContentLikePatient = post('patient/add-content-like', pem);
export const pemContentAddComment = post('doctor/add-content-comment', pem);
export const pemContentEditComment = put('doctor/edit-content-comment', pem);
export const pemContentDeleteComments = post('doctor/delete-content-comment', pem);
export const pemContentEditPost = put('doctor/update-shared-content', pem);
export const pemContentDeletePost = post('doctor/delete-shared-content', pem);
export const sharePEMContentApi = post('doctor/share-pem-content', pem);

/** Shares an existing post with further patients. */
export const shareMyContent = post('doctor/nvr-share-pem-content', pem);

/** Signed upload forms for a media file and its thumbnail. */
export const uploadMediaPEM = post('pem/upload-pem-media', pem);

/** The doctor's patients, as recipients of shared content. */
export const getPatientDetails = get(
  () =>
    encoded<'GET doctor/get-patient-details'>`doctor/get-patient-details?doctor_id=${UserData.user_id}`,
);

export const getPEMFollowup = get('patient/get-follow-up-details');
