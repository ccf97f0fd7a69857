import type { PublishedPage } from './publish.ts';
import { median, open, type Sides } from './sides.ts';

const rounds = 5;

/** How long people look at a page before they press Play, in milliseconds. */
const reaction = 1000;

declare global {
  interface Window {
    firstFrameAfter?: number;
  }
}

/** Runs in a page. Stores how long the video's first frame takes after the next click. */
function waitForFrame() {
  document.addEventListener(
    'click',
    () => {
      const pressed = performance.now();
      document.querySelector('video')!.requestVideoFrameCallback(now => {
        window.firstFrameAfter = now - pressed;
      });
    },
    { capture: true, once: true },
  );
}

/** Measures the time from Play to the first moving frame of a stream. */
export async function measureFirstFrame({ context, keld, bare, services }: Sides) {
  const url = `http://localhost:${services.port}/cdn/my-shepherd/sunrise/index.m3u8`;

  async function measure(page: PublishedPage, props: object) {
    const opened = await open(context, page, { root: 'Film', props });
    const play = opened.getByRole('button', { name: 'Play' });
    await play.waitFor();
    await opened.waitForTimeout(reaction);
    await opened.evaluate(waitForFrame);
    await play.click();
    const after = await opened.waitForFunction(() => window.firstFrameAfter);
    const time = (await after.jsonValue())!;
    await opened.close();
    return time;
  }

  const times = { keld: [] as number[], bare: [] as number[] };
  for (let round = 0; round < rounds; round++) {
    times.keld.push(await measure(keld, { data: { url } }));
    times.bare.push(await measure(bare, { url }));
  }
  return { keld: median(times.keld), bare: median(times.bare) };
}
