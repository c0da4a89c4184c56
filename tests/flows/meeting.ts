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
  await expect.poll(frames, { timeout: 20_000 }).toBeGreaterThan((await frames()) + 3);
}
