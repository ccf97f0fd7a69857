/*
 * Measures how quickly a typed letter appears, once in a busy chat and once in a bare text field.
 * The chat run first fills the service with stored messages, then joins and signs in, goes up to
 * the oldest message and back to the end, and types while new messages keep coming in. Both runs
 * share one measuring function, so their medians can be compared.
 */
import type { Page } from 'playwright-core';

import type { PublishedPage } from './publish.ts';
import { median, open, type Sides } from './sides.ts';

const letters = 40;
const messagesInChat = 500;
const newMessagesEvery = 100; // milliseconds

/** The median time from the press of a key until its letter is on the screen, in milliseconds. */
export async function measureLetters(page: Page) {
  const field = page.getByRole('textbox');
  await field.focus();
  await page.evaluate(() => {
    const delays: number[] = [];
    let pressedAt = 0;
    // `event.timeStamp` and `performance.now()` count from the same start, so their difference is
    // a delay in milliseconds. The capture phase notes the press before handlers further down the
    // page can run.
    document.addEventListener('keydown', event => (pressedAt = event.timeStamp), true);
    // The frame callback still runs before the browser paints. The timeout inside it runs after
    // that, so the delay includes the drawing of the letter.
    document.addEventListener('input', () =>
      requestAnimationFrame(() => setTimeout(() => delays.push(performance.now() - pressedAt))),
    );
    // keeps the browser at 60 frames a second, because it would render an idle page at once
    const keepDrawing = () => void requestAnimationFrame(keepDrawing);
    keepDrawing();
    Object.assign(window, { delays });
  });
  for (let count = 0; count < letters; count++) {
    await page.keyboard.press('a');
    // `pressedAt` holds one press at a time, so the pause gives a letter about three frames to
    // appear before the next press overwrites it.
    await page.waitForTimeout(50);
  }
  return median(await page.evaluate(() => (window as unknown as { delays: number[] }).delays));
}

export async function signIn(page: Page) {
  await page.getByLabel('Mobile phone number').fill('3035550142');
  await page.getByRole('button', { name: 'Continue', exact: true }).click();
  await page.getByRole('textbox', { name: 'Verify code' }).fill('123456');
}

/** Types in the live chat while many people write, and in a text area that is alone on its page. */
export async function measureTyping({
  context,
  webApp,
  bare,
  services: { origin },
}: Omit<Sides, 'keld'> & { webApp: PublishedPage }) {
  const control = (method: string, path: string, body: object) =>
    fetch(`${origin}/_control/${path}`, { method, body: JSON.stringify(body) });
  const channel = 'open-sunday-gathering';
  const messages = Array.from({ length: messagesInChat }, (_, index) => ({
    id: 1000 + index,
    channel,
    user: 'tom-ashworth',
    at: 'now',
    text: `Message number ${index + 1}`,
  }));
  await control('PATCH', 'data', { 'chat-messages': messages });

  const chat = await context.newPage();
  await chat.goto(`${webApp.origin}/grace/live/sunday-gathering`);
  await chat.getByRole('button', { name: 'Join the chat' }).click();
  await signIn(chat);
  const list = chat.getByRole('log');
  await list.waitFor();
  const first = list.getByText('Message number 1', { exact: true });
  while (!(await first.count())) {
    await list.press('Home');
    await chat.waitForTimeout(100);
  }
  await list.press('End');

  let count = 0;
  // Forty letters with pauses of 50 ms take at least two seconds, so about twenty messages or more
  // arrive meanwhile.
  const writing = setInterval(() => {
    void control('POST', 'chat', { do: 'write', user: 'Tom Ashworth', text: `News ${++count}` });
  }, newMessagesEvery);
  const ours = await measureLetters(chat);
  clearInterval(writing);
  await chat.close();

  const field = await open(context, bare, { root: 'Field', props: {} });
  return { keld: ours, bare: await measureLetters(field) };
}
