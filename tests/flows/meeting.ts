import { expect, type Page } from '@playwright/test';

/** Frames that keep coming, not just an element. */
export async function watches(page: Page, view: 'main-video' | 'third-video') {
  const frames = () =>
    page
      .getByTestId(view)
      .locator('video')
      .evaluateAll(
        (all) => (all[0] as HTMLVideoElement)?.getVideoPlaybackQuality().totalVideoFrames ?? 0,
      );
  // A line that is opened again brings a new element, which counts from nothing.
  let least = Number.POSITIVE_INFINITY;
  const gained = async () => {
    const count = await frames();
    least = Math.min(least, count);
    return count - least;
  };
  await expect.poll(gained, { timeout: 20_000 }).toBeGreaterThan(3);
}
