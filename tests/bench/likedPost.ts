/*
 * Counts how many post cards React draws again when one post far down a long feed is liked, for a
 * doctor and for a patient. Each of them gets a fresh backend whose shared posts are replaced by
 * 300 made ones, and a page in which commits are watched from the start. The feed is scrolled
 * until its last post is loaded, and the counter is emptied just before the press. What it holds
 * once the requests have ended is the result, which may be at most 1.
 */
import { resolve } from 'node:path';
import { type Browser, chromium } from '@playwright/test';
import { addMinutes } from '../../backend/dates';
import { createBackend } from '../../backend/server';
import { openAs } from '../signIn';
import { countDrawnCards, watchCommits } from './drawnCards';
import { report } from './measure';

/** A like in a feed of which 300 posts are loaded, on a tablet, which shows several at once. */
const POSTS = 300;

/** Runs in the page. */
function scrollToEnd(): void {
  // The feed scrolls inside an element of its own, not with the window, so the search climbs from
  // a card to the nearest ancestor with overflow "auto". It needs a card on the page, and fails if
  // no such ancestor exists.
  let scroller = document.querySelector('[role="article"]')!.parentElement!;
  while (getComputedStyle(scroller).overflowY !== 'auto') scroller = scroller.parentElement!;
  scroller.scrollTop = scroller.scrollHeight;
}

async function cardsDrawnByLike(browser: Browser, person: 'doctor' | 'patient', route: string) {
  const backend = createBackend({
    port: 0,
    staticFolder: resolve(process.env.FLOW_BUILD || '.build/flows'),
  });
  await backend.start();
  const { records, journal } = backend.practice;
  const seeded = records.sharedPosts.all();
  for (const { id } of seeded) records.sharedPosts.remove(id);
  for (let number = 1; number <= POSTS; number += 1) {
    // The second seeded post is the pattern for all of them, so there must be at least two. Each
    // copy is a minute older than the one before: "Advice 1" is the newest, and "Advice 300" lies
    // five hours before the pattern. Nobody has liked them yet, so each can still be liked.
    records.sharedPosts.add({
      ...seeded[1],
      id: records.newId(),
      shared_text: `Advice ${number}`,
      created_at: addMinutes(seeded[1].created_at, -number),
      liked_by: [],
    });
  }
  const page = await browser.newPage({ viewport: { width: 820, height: 1180 } });
  // The runner's compiler marks named functions with a helper that pages don't have.
  await page.addInitScript({ content: 'globalThis.__name = (named) => named;' });
  await page.addInitScript(watchCommits);
  // Finished and failed requests both count down; if failed ones didn't, the number would never
  // return to zero. The listeners are set before the page goes anywhere, so no request ends
  // without having been counted.
  let underWay = 0;
  page.on('request', () => (underWay += 1));
  page.on('requestfinished', () => (underWay -= 1));
  page.on('requestfailed', () => (underWay -= 1));
  // Waits half a second before it looks at the number, as a request may start a little after the
  // press or the scrolling that causes it. It then looks every half second until nothing is under
  // way.
  const rest = async () => {
    do await page.waitForTimeout(500);
    while (underWay > 0);
  };
  await openAs(page, backend.url, person);
  await rest();
  await page.evaluate((name) => window.noverraTour.open(name), route);

  // The exact match matters: "Advice 1" is also the beginning of "Advice 10" and "Advice 100".
  await page.getByText('Advice 1', { exact: true }).waitFor();
  const last = page.getByRole('article').filter({ hasText: `Advice ${POSTS}` });
  do {
    await page.evaluate(scrollToEnd);
    await page.waitForTimeout(100);
    // Once its rows are measured the list may turn out longer, and take the last card back.
    if (await last.count()) await rest();
  } while ((await last.count()) === 0);
  const like = last.getByRole('button', { name: 'Like', exact: true });
  await like.scrollIntoViewIfNeeded();
  await rest();
  // Counts the cards that are in the page at this moment, which tells how many could have been
  // drawn needlessly.
  const onShow = await page.getByRole('article').count();

  // This answer is thrown away: the question empties the set, so that cards drawn while scrolling
  // don't count for the like.
  await page.evaluate(countDrawnCards);
  journal.clear();
  await like.click();
  await page.getByText(/^Liked Success/).waitFor();
  await rest();
  const drawn = await page.evaluate(countDrawnCards);
  // Zero would pass the limit of 1, though it means that the watching of commits didn't work, as
  // the liked card itself has to change.
  if (drawn === 0) throw new Error('No card was seen being drawn');
  console.log(`${person}: ${drawn} of ${onShow} laid-out cards, ${journal.calls.length} requests`);
  await page.close();
  await backend.stop();
  return drawn;
}

async function measure(): Promise<void> {
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const doctor = await cardsDrawnByLike(browser, 'doctor', 'PEMScreen');
  const patient = await cardsDrawnByLike(browser, 'patient', 'PEMPatientScreen');
  // Only the liked card may be drawn. Cards are counted by their id, so one drawn in several
  // commits still counts once.
  report(`cards drawn by a doctor's like among ${POSTS} posts`, doctor, 1);
  report(`cards drawn by a patient's like among ${POSTS} posts`, patient, 1);
  await browser.close();
}

void measure();
