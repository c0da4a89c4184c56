import type { FastifyInstance } from 'fastify';
import type { Practice } from '../practice';
import { escaped } from './html';

/** Plain stand-ins of the web pages that the application opens. */
const pages: Record<string, string> = {
  'terms-of-use': 'Terms of Use',
  'privacy-policy': 'Privacy Policy',
  'hcp-policy': 'HCP Policy',
  investors: 'Investors',
  'knowledge-center': 'Knowledge Centre',
  'health-id-facilities': 'Facilities that help with a health ID',
  'app-store': 'Noverra in the App Store',
  'play-store': 'Noverra in the Play Store',
  twitter: 'Noverra on Twitter',
  facebook: 'Noverra on Facebook',
  linkedin: 'Noverra on LinkedIn',
  'webinar-meeting': 'The meeting of the webinar',
};

const ELSEWHERE = '<p>This page belongs to the web site, which is not part of this stand-in.</p>';

const TICKET_FORM = `<style>label{display:block;margin:12px 0}input,textarea{display:block;box-sizing:border-box;
width:100%;margin-top:4px;padding:12px;border:1px solid #b4bcc4;border-radius:5px;font:inherit}
button{width:100%;height:48px;border:0;border-radius:24px;background:#0a365e;color:#fff;font:inherit}</style>
<form onsubmit="this.outerHTML='<p>This stand-in has no help desk: the ticket was not sent.</p>';return false">
<label>Email<input type="email" required></label><label>Subject<input required></label>
<label>Description<textarea rows="5" required></textarea></label><button>Submit</button></form>`;

const LOGIN_PAGE = `${ELSEWHERE}<script>
const frame = parent === window ? undefined : { postMessage: (text) => parent.postMessage(text, '*') };
const application = window.ReactNativeWebView ?? frame;
if (application) application.postMessage(location.href);
else location.replace('/?link=' + encodeURIComponent(location.href));
</script>`;

const PUBLISHED_VERSION = '1.0.0';

export function servePages(app: FastifyInstance, practice: Practice): void {
  app.get('/pages/app-store-lookup', async () => ({ results: [{ version: PUBLISHED_VERSION }] }));
  app.get('/pages/play-store-lookup', (_request, response) => {
    const facts = `<script>var facts = [null,[[["${PUBLISHED_VERSION}"]],[[[36]]]]]</script>`;
    return response.type('text/html').send(page(pages['play-store'], facts));
  });

  app.get('/pages/:name', (request, response) => {
    const title = pages[(request.params as { name: string }).name];
    return response
      .code(title ? 200 : 404)
      .type('text/html')
      .send(page(title ?? 'Not found', ELSEWHERE));
  });

  /** The help desk's form, one for each kind of phone. */
  for (const path of ['/freshdesk.html', '/freshdesk_android.html']) {
    app.get(path, (_request, response) =>
      response.type('text/html').send(page('Help Desk', TICKET_FORM)),
    );
  }

  app.get('/patient_feedback/:id', (_request, response) =>
    response.type('text/html').send(page('How was your visit?', ELSEWHERE)),
  );

  /** An article of the medical updates at its publisher. */
  app.get('/pages/journal/:id', (request, response) => {
    const update = practice.records.medicalUpdates.get((request.params as { id: string }).id);
    if (!update) return response.code(404).type('text/html').send(page('Not found', ''));
    const access = update.is_open ? 'Open access' : 'The full text is for subscribers';
    const text = `<p><i>${escaped(update.publisher)}</i> &middot; ${access}</p><p>${escaped(update.description)}</p>`;
    return response.type('text/html; charset=utf-8').send(page(escaped(update.title), text));
  });

  /** A doctor's onboarding application. Its end leads where the real one does: to the login page. */
  app.get('/doctor/onboarding/:id', (_request, response) =>
    response
      .type('text/html')
      .send(
        page(
          'Complete your registration',
          '<p>Your certificates are being checked.</p><a href="/doctor/login">Finish</a>',
        ),
      ),
  );

  /** Opens the application, or tells the one in which the onboarding's pages are shown that they are over. */
  app.get('/doctor/login', (_request, response) =>
    response.type('text/html').send(page('Login', LOGIN_PAGE)),
  );

  // An invitation opens the application, as it does on a phone.
  for (const path of [
    '/in-clinic-payment/:id',
    '/online-payment/:id',
    '/receiver/video',
    '/doctor/:slug',
    '/clinic/description/*',
    '/doctor/account/webinars*',
  ]) {
    app.get(path, ({ protocol, host, url }, response) =>
      response.redirect(`/?link=${encodeURIComponent(`${protocol}://${host}${url}`)}`),
    );
  }

  /** Short links lead on to the long address. */
  app.get('/s/:code', (request, response) => {
    const link = practice.records.shortLinks.get((request.params as { code: string }).code);
    return link ? response.redirect(link.url) : response.code(404).send();
  });
  app.post('/shortener/admin_shrink_url', async (request, response) => {
    const { url_long } = Object(request.body);
    if (!/^https?:\/\//.test(url_long)) return response.code(400).send({ message: 'No address' });
    const { id } = practice.records.shortLinks.add({
      id: practice.records.newId(),
      url: url_long,
    });
    return { url_short: `${request.protocol}://${request.host}/s/${id}` };
  });
}

const page = (title: string, text: string) =>
  `<!doctype html><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>body{font:16px/1.5 system-ui;max-width:560px;margin:0 auto;padding:8px 24px;color:#0a365e}h1{font-size:22px}</style><h1>${title}</h1>${text}`;
