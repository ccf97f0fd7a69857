/*
 * Fills one group with 500 messages, then compares typing and scrolling in it with bare pages. The
 * messages are posted once, before the rounds. Each round opens the chat for both measurements,
 * then one bare page with a field and another with the same texts as rows. All pages share one
 * browser context, so a sign-in can last from one round to the next. The result is the median of
 * each side.
 */
import type { Page } from 'playwright-core';

import { median, open, type Sides, viewport } from './sides.ts';
import { measureLetters, signIn } from './typing.ts';

const rounds = 3;
const messages = 500;

/**
 * The lengths repeat every five messages, so that the rows differ in height: "Message 1." stands
 * alone, "Message 5." has the sentence four times, and "Message 6." stands alone again.
 */
const texts = Array.from(
  { length: messages },
  (_, index) => `Message ${index + 1}. ${'See you at the long table! '.repeat(index % 5)}`,
);

/**
 * Turns the wheel of a mouse over the messages, back from the newest one. Counts the frames that take over
 * 20 ms.
 */
async function countLateFrames(page: Page) {
  await page.waitForTimeout(500);
  await page.mouse.move(viewport.width / 2, viewport.height / 2);
  const devTools = await page.context().newCDPSession(page);
  // This also slows whatever is measured on the page afterwards, so the letters have to be typed
  // before the scrolling is counted.
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 }); // about as slow as a phone
  // Not awaited yet, because the frames must be counted while the loop below turns the wheel. At
  // 60 frames a second, 240 frames take 4 seconds, and the 50 turns at least 3.
  const counted = page.evaluate(async frames => {
    const nextFrame = () => new Promise<number>(requestAnimationFrame);
    let late = 0;
    let last = await nextFrame();
    for (let frame = 0; frame < frames; frame++) {
      const now = await nextFrame();
      // At 60 Hz a frame takes about 17 ms, and one missed frame makes it 33. A longer pause still
      // counts as one late frame.
      if (now - last > 20) late++;
      last = now;
    }
    return late;
  }, 240);
  for (let turn = 0; turn < 50; turn++) {
    await page.mouse.wheel(0, -200);
    await page.waitForTimeout(60);
  }
  return counted;
}

/** Opens a conversation of the chat, and loads its messages. */
async function openChat({ context, keld }: Sides) {
  const page = await open(context, keld, { root: 'Chat', props: { appKey: 'CHURCH' } });
  await page.getByText('Conversations', { exact: true }).click();
  const group = page.getByTestId('channel-list-row-Young Families');
  const start = page.getByLabel('Mobile phone number').or(group).first();
  await start.waitFor();
  // `count` doesn't wait, so it can only tell the two cases apart after `start` has shown either
  // the phone field or the group.
  if (!(await group.count())) await signIn(page); // the first time
  await group.click();
  const list = page.getByRole('log');
  await list.getByText('Message').first().waitFor();
  // The newest message is at position 0 and older ones have negative positions. The browser stops
  // at the oldest loaded row, and the loop goes back there until 500 are in the page. It ends only
  // if that many were posted before.
  while ((await list.locator('[data-message]').count()) < messages) {
    await list.evaluate(element => (element.scrollTop = -element.scrollHeight));
    await page.waitForTimeout(50);
  }
  await list.evaluate(element => (element.scrollTop = 0));
  return page;
}

/** Measures writing and scrolling on a phone, in a conversation with 500 loaded messages. */
export async function measureConversation(sides: Sides) {
  const { context, bare, services } = sides;
  // Each message waits for the one before, so that they arrive in order and the newest is "Message
  // 500".
  for (const text of texts) {
    await fetch(`${services.origin}/_control/chat`, {
      method: 'POST',
      body: JSON.stringify({ group: 'young-families', do: 'write', text }),
    });
  }

  const typing = { keld: [] as number[], bare: [] as number[] };
  const scrolling = { keld: [] as number[], bare: [] as number[] };
  for (let round = 0; round < rounds; round++) {
    const chat = await openChat(sides);
    typing.keld.push(await measureLetters(chat));
    scrolling.keld.push(await countLateFrames(chat));
    await chat.close();

    const field = await open(context, bare, { root: 'Field', props: {} });
    typing.bare.push(await measureLetters(field));
    await field.close();

    const rows = await open(context, bare, { root: 'Messages', props: { texts } });
    await rows.getByText(texts[0]).waitFor();
    scrolling.bare.push(await countLateFrames(rows));
    await rows.close();
  }
  return {
    typing: { keld: median(typing.keld), bare: median(typing.bare) },
    scrolling: { keld: median(scrolling.keld), bare: median(scrolling.bare) },
  };
}
