import { type Answer, type Operations, type Request, refuse, text } from '../operation';
import type { Article, ArticleSection, PostComment, SharedPost } from '../records';
import { specializations } from '../specializations';
import { fullName } from '../views';

/** The library of articles, and what patients see of the posts shared with them. */
export const operations: Operations = {
  'GET doctor/get-trending-patient-content': (request) => listOf(request, 'trending'),
  'GET doctor/get-trending-patient-keywords': (request) => keywordsOf(request, 'trending'),
  'GET doctor/get-recommended-patient-content': (request) => listOf(request, 'recommended'),
  'GET doctor/get-recommended-patient-keywords': (request) => keywordsOf(request, 'recommended'),
  'GET doctor/get-nvr-health-content': (request) => listOf(request, 'health'),
  'GET doctor/get-nvr-health-keywords': (request) => keywordsOf(request, 'health'),
  'GET doctor/get-saved-article-content': savedArticles,
  'GET patient/get-saved-content': savedArticles,

  'GET patient/get-content-likes': (request) => ({
    like_details: sharedPostOf(request).liked_by.map((id) => personOf(request, id)),
  }),

  'GET patient/get-content-comments': (request) => ({
    comments: sharedPostOf(request).comments.map((comment) => commentRecord(request, comment)),
  }),
};

function articlesIn({ records, query }: Request, section: ArticleSection): Article[] {
  const [name] = specializations.find(([, id]) => id === query.specialization_id) ?? [''];
  return records.articles.where(
    ({ sections, specializations: wanted }) =>
      sections.includes(section) && (wanted.length === 0 || wanted.includes(name)),
  );
}

function listOf(request: Request, section: ArticleSection) {
  const keyword = text(request.query.keyword) || 'All';
  const found = articlesIn(request, section).filter(
    ({ keywords }) => keyword === 'All' || keywords.includes(keyword),
  );
  return { response: pageOf(request, found) };
}

/** "All" stands for the whole section. */
function keywordsOf(request: Request, section: ArticleSection) {
  const articles = articlesIn(request, section);
  const counts = new Map([['All', articles.length]]);
  for (const keyword of articles.flatMap(({ keywords }) => keywords)) {
    counts.set(keyword, (counts.get(keyword) ?? 0) + 1);
  }
  return { response: [...counts].map(([title, count]) => ({ title, count })) };
}

function savedArticles(request: Request): ReturnType<Answer> {
  const saved = request.records.articles.where(({ saved_by }) =>
    saved_by.includes(request.caller.id),
  );
  return { response: pageOf(request, saved), total_article_count: saved.length };
}

/** Pages count from 1; who wants all articles gets them at once. */
function pageOf({ query, caller }: Request, articles: Article[]) {
  const size = Number(query.articles_per_page) || 3;
  const start = (Math.max(1, Number(query.page_number) || 1) - 1) * size;
  const page = query.all_articles === 'true' ? articles : articles.slice(start, start + size);
  return page.map(({ id, article_title, keywords, saved_by }) => ({
    article_id: id,
    article_title,
    keywords,
    bookmarked: saved_by.includes(caller.id) ? 'True' : 'False',
    thumbnail_presigned_view: '',
    article_media_presigned_url: [],
  }));
}

/** Patients reach what was shared with them. */
function sharedPostOf({ records, query, caller }: Request): SharedPost {
  const post = records.sharedPosts.get(query.doctor_shared_content_id);
  if (!post?.patient_ids.includes(caller.id)) refuse(404, 'This post does not exist');
  return post;
}

function personOf({ records }: Request, id: string) {
  const doctor = records.doctors.get(id);
  if (doctor) {
    const user_full_name = fullName({ ...doctor, prefix_name: '' });
    const { phone_no, email } = doctor;
    return { user_id: id, user_full_name, user_type: '1', phone_no, user_email: email };
  }
  const account = records.patientAccounts.find(({ patient_id }) => patient_id === id);
  const { phone_no = '', login_email = '' } = records.patients.get(id) ?? {};
  return {
    user_id: id,
    user_full_name: account?.patient_name ?? '',
    user_type: '2',
    phone_no,
    user_email: login_email,
  };
}

function commentRecord(request: Request, comment: PostComment) {
  const { user_full_name, user_type } = personOf(request, comment.user_id);
  return {
    comment_id: comment.id,
    comment: comment.comment,
    user_full_name,
    user_type,
    created_at: comment.created_at,
    updated_at: comment.updated_at,
    is_edited: String(comment.updated_at !== comment.created_at),
  };
}
