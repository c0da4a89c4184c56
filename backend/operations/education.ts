import { type Operations, only, type Request, refuse, text } from '../operation';
import { specializations } from '../people/specializations';
import { articleOf, pageOf } from '../posts';
import type { Article, ArticleSection } from '../records';
import { flagText } from '../views';

const searchIn = (section?: ArticleSection) =>
  only(['doctor', 'partial', 'staff'], (request) => search(request, articlesIn(request, section)));

/** The library of articles, and what doctors and patients keep of it. */
export const operations = {
  'GET doctor/get-all-articles': (request) => listOf(request),
  'GET doctor/get-all-keywords': (request) => keywordsOf(request),
  'GET doctor/get-trending-patient-content': (request) => listOf(request, 'trending'),
  'GET doctor/get-trending-patient-keywords': (request) => keywordsOf(request, 'trending'),
  'GET doctor/get-recommended-patient-content': (request) => listOf(request, 'recommended'),
  'GET doctor/get-recommended-patient-keywords': (request) => keywordsOf(request, 'recommended'),
  'GET doctor/get-nvr-health-content': (request) => listOf(request, 'health'),
  'GET doctor/get-nvr-health-keywords': (request) => keywordsOf(request, 'health'),

  'GET search/all-articles': searchIn(),
  'GET search/trending-patient-content': searchIn('trending'),
  'GET search/recommended-patient-content': searchIn('recommended'),
  'GET search/nvr-health-content': searchIn('health'),
  'GET search/patient-articles': only(['patient'], (request) => {
    const { records, caller } = request;
    const posts = records.sharedPosts.where(({ patient_ids }) => patient_ids.includes(caller.id));
    const shared = new Set(posts.map(({ article_id }) => article_id));
    return search(
      request,
      records.articles.where(({ id }) => shared.has(id)),
    );
  }),

  'GET doctor/view-pem-content-detail': articleDetail,
  'GET patient/view-pem-content-detail': articleDetail,
  'GET doctor/get-saved-article-content': savedArticles,
  'GET patient/get-saved-content': savedArticles,
  'POST doctor/save-article-content': save,
  'POST patient/save-article-content': save,
  'POST doctor/remove-saved-article-content': removeSaved,
  'POST patient/remove-saved-content': removeSaved,
} satisfies Operations;

/** Without a section: the whole library. */
function articlesIn({ records, query }: Request, section?: ArticleSection): Article[] {
  const [name] = specializations.find(([, id]) => id === query.specialization_id) ?? [''];
  return records.articles.where(
    ({ sections, specializations: wanted }) =>
      (!section || sections.includes(section)) && (wanted.length === 0 || wanted.includes(name)),
  );
}

function listOf(request: Request, section?: ArticleSection) {
  const keyword = text(request.query.keyword) || 'All';
  const found = articlesIn(request, section).filter(
    ({ keywords }) => keyword === 'All' || keywords.includes(keyword),
  );
  return { response: articlePage(request, found) };
}

/** "All" stands for the whole section. */
function keywordsOf(request: Request, section?: ArticleSection) {
  const articles = articlesIn(request, section);
  const counts = new Map([['All', articles.length]]);
  for (const keyword of articles.flatMap(({ keywords }) => keywords)) {
    counts.set(keyword, (counts.get(keyword) ?? 0) + 1);
  }
  return { response: [...counts].map(([title, count]) => ({ title, count })) };
}

/** Every word must stand in the title or a keyword; no word finds nothing. */
function search(request: Request, articles: Article[]) {
  const words = text(request.query.query).toLowerCase().split(' ').filter(Boolean);
  const found = articles.filter(({ article_title, keywords }) => {
    const known = [article_title, ...keywords].join(' ').toLowerCase();
    return words.length > 0 && words.every((word) => known.includes(word));
  });
  return { data: found.map((article) => articleRecord(request, article)) };
}

function articleDetail(request: Request) {
  const article = articleOf(request, request.query.article_id);
  const record = articleRecord(request, article);
  return {
    response: {
      ...record,
      article_description: article.article_description,
      article_bookmarked: record.bookmarked,
      media_presigned_view: request.link(article.media.key),
      media_file_type: article.media.type,
      media_name: article.media.name,
    },
  };
}

function savedArticles(request: Request) {
  const saved = request.records.articles.where(({ saved_by }) =>
    saved_by.includes(request.caller.id),
  );
  return { response: articlePage(request, saved), total_article_count: saved.length };
}

function save(request: Request) {
  const { saved_by } = articleOf(request, request.body.article_id);
  if (saved_by.includes(request.caller.id)) refuse(400, 'Article is already saved');
  saved_by.push(request.caller.id);
  return { message: 'Article saved' };
}

function removeSaved(request: Request) {
  const article = articleOf(request, request.body.article_id);
  article.saved_by = article.saved_by.filter((id) => id !== request.caller.id);
  return { message: 'Article removed' };
}

function articlePage(request: Request, articles: Article[]) {
  const { articles_per_page, page_number, all_articles } = request.query;
  const { rows } = pageOf(articles, page_number, articles_per_page, all_articles);
  return rows.map((article) => articleRecord(request, article));
}

function articleRecord(request: Request, article: Article) {
  const cover = request.link(article.cover);
  return {
    article_id: article.id,
    article_title: article.article_title,
    keywords: article.keywords,
    bookmarked: flagText(article.saved_by.includes(request.caller.id)),
    thumbnail_presigned_view: cover,
    article_media_presigned_url: [cover],
  };
}
