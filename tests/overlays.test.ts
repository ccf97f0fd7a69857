/*
 * Drives a page of sample overlays in a browser and checks how modals, menus, sheets and messages
 * treat focus, scrolling, Escape and presses outside. Each journey loads the same path, finds
 * controls by role and name, opens an overlay and then waits for the dialog to appear or to leave
 * the document. The waits matter because focus and scroll position are read once, without retries,
 * so they have to come after the overlay has settled.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { restingPlace } from './steps.ts';

const path = '/?device=web&root=Specimens&props={"page":"overlays"}';

/**
 * The match is exact because role names otherwise match on any part, ignoring case: 'Sheet' would
 * also find 'Long sheet', and a click on two matches fails.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const dialog = (page: Page, name = 'Request to join group') => page.getByRole('dialog', { name });

/**
 * No name is given, so this waits for a dialog of whatever title to leave the document, not just
 * to become invisible.
 */
const waitUntilClosed = (page: Page) => page.getByRole('dialog').waitFor({ state: 'detached' });

/** The text of the focused element. */
const focused = (page: Page) => page.evaluate(() => document.activeElement?.textContent);

journey('a modal keeps the focus inside, and returns it when it closes', { path }, async setup => {
  const { page } = setup;
  await button(page, 'Card').press('Enter');
  await dialog(page).waitFor();
  const focusedTexts = [];
  // The modal has two stops, so the third Tab has to wrap: Request to join, Cancel, Request to
  // join. Shift+Tab from the first stop then has to wrap the other way, to Cancel.
  for (let step = 0; step < 3; step++) {
    await page.keyboard.press('Tab');
    focusedTexts.push(await focused(page));
  }
  await page.keyboard.press('Shift+Tab');
  assert.deepEqual(focusedTexts, ['Request to join', 'Cancel', 'Request to join']);
  assert.equal(await focused(page), 'Cancel');

  await page.keyboard.press('Escape');
  await waitUntilClosed(page);
  assert.equal(await focused(page), 'Card');
});

journey('the page behind a modal does not scroll', { path }, async ({ page }) => {
  // The body is made twice as tall so that there is something to scroll. Without this, scrollY
  // would stay 0 whether or not the modal blocked the wheel.
  await page.addStyleTag({ content: 'body { height: 200%; overflow: visible }' });
  await button(page, 'Card').click();
  await dialog(page).waitFor();
  await page.mouse.wheel(0, 300);
  await page.keyboard.press('Escape');
  await waitUntilClosed(page);
  assert.equal(await page.evaluate(() => scrollY), 0);
  // The same wheel movement now has to scroll the page. This shows that the zero above came from
  // the modal, and that closing it lifts the block.
  await page.mouse.wheel(0, 300);
  await page.waitForFunction(() => scrollY > 0);
});

journey('Escape closes only the topmost overlay', { path }, async ({ page }) => {
  await button(page, 'More actions').press('Enter');
  await button(page, 'Delete event').press('Enter');
  await dialog(page, 'Delete event').waitFor();
  await page.keyboard.press('Escape');
  await dialog(page, 'Delete event').waitFor({ state: 'detached' });
  // The focused button belongs to the menu below, so this also shows that the first Escape left
  // the menu open. The second one closes it and returns the focus to its opener, which is known by
  // its label.
  assert.equal(await focused(page), 'Delete event');
  await page.keyboard.press('Escape');
  await button(page, 'Delete event').waitFor({ state: 'detached' });
  assert.equal(await page.evaluate(() => document.activeElement?.ariaLabel), 'More actions');
});

journey('a double press opens a modal and leaves it open', { path }, async ({ page }) => {
  await button(page, 'Card').dblclick({ delay: 100 }); // the second press hits the backdrop
  // A modal that closes by mistake needs time to go. Without the pause, the next line could find
  // the dialog before it disappears and pass too early.
  await page.waitForTimeout(500);
  await dialog(page).waitFor();
});

journey('a press outside a modal closes it, unless it needs an answer', { path }, async setup => {
  const { page } = setup;
  await button(page, 'Sheet').click();
  await dialog(page).waitFor();
  await page.mouse.click(200, 20);
  await waitUntilClosed(page);

  await button(page, 'Must answer').click();
  // The same press as above must have no effect here: the click on Cancel only succeeds while the
  // dialog is still open.
  await page.mouse.click(200, 20);
  await button(page, 'Cancel').click();
  await waitUntilClosed(page);
});

/** Swipes down with one finger. */
async function swipeDown(page: Page, from: number, distance: number) {
  // Touch events are sent through the DevTools protocol because Playwright's own touchscreen only
  // taps. This ties the helper to Chromium.
  const devTools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove', y: number) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 200, y }] });
  await touch('touchStart', from);
  // The finger moves in steps of 20 pixels, as a real drag would: a distance of 200 gives ten
  // moves, the last one at from + 200.
  for (let moved = 20; moved <= distance; moved += 20) await touch('touchMove', from + moved);
  await devTools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

journey('a swipe down scrolls a sheet, and closes it at the top', { path }, async ({ page }) => {
  await button(page, 'Long sheet').click();
  const sheet = dialog(page, 'Picnic');
  const title = sheet.getByText('Picnic');
  // The height is measured before the list is scrolled, since both swipes start from it: the first
  // 100 pixels below the title, the second on the title itself.
  const { y } = await restingPlace(title);

  const last = sheet.getByText('30. Bring');
  await last.scrollIntoViewIfNeeded();
  const lowest = (await last.boundingBox())!.y;
  await swipeDown(page, y + 100, 200);
  await page.waitForTimeout(400); // the closing animation, if the sheet closed by mistake
  // The content has to follow the finger by more than half of the 200 pixel swipe, which leaves
  // room for the part a browser uses up before it starts to scroll.
  assert.ok((await last.boundingBox())!.y > lowest + 100);

  // With the list back at its top, the same swipe has nothing left to scroll and closes the sheet
  // instead.
  await title.scrollIntoViewIfNeeded();
  await swipeDown(page, y, 200);
  await waitUntilClosed(page);
});

journey('the screen below a message can still be used', { path }, async ({ page }) => {
  await button(page, 'Bar').click();
  await button(page, 'Snack').click();
  await page.getByText('Attendance saved').waitFor();
  await page.getByText('Your phone number was verified.').waitFor();
  // Neither message may take the focus from the button that was pressed last.
  assert.equal(await focused(page), 'Snack');
  await button(page, 'Pressed 0 times').click();
  await button(page, 'Pressed 1 times').waitFor();
  await page.getByText('Your phone number was verified.').click({ position: { x: 5, y: 5 } });
  await page.getByText('Your phone number was verified.').waitFor({ state: 'detached' });
});
