/*
 * Walks through the component gallery as a developer would: with the keyboard alone, with the
 * mouse wheel, and with the back button of the browser. A component opens from its row in the
 * list, and on the way back the focus has to return to that row.
 */
import assert from 'node:assert/strict';

import type { Locator } from 'playwright-core';

import { journey } from './journey.ts';
import { tabTo } from './steps.ts';

/** Waits until the control has the focus again. */
const waitForFocus = async (control: Locator) =>
  control
    .page()
    .waitForFunction(element => element === document.activeElement, await control.elementHandle());

journey(
  'a developer tries components with the keyboard alone',
  { path: '/?device=ios&root=Gallery' },
  async ({ page }) => {
    // The control is reached with Tab instead of being focused directly, so a control that the
    // keyboard can't reach fails the journey.
    const press = async (control: Locator, key = 'Enter') => {
      await control.waitFor();
      await tabTo(page, control);
      await page.keyboard.press(key);
    };
    const button = (name: string) => page.getByRole('button', { name, exact: true });

    await press(button('KitToggle'));
    const toggle = page.getByRole('switch');
    // The switch starts off, so the first Space turns it on and the second turns it off.
    for (const state of ['true', 'false']) {
      await press(toggle, 'Space');
      assert.equal(await toggle.getAttribute('aria-checked'), state);
    }
    await press(button('Back'));
    await waitForFocus(button('KitToggle'));

    await press(button('KitModal'));
    await press(button('Show Modal'), 'Space');
    const dialog = page.getByRole('dialog');
    await dialog
      .getByText(/^Blessing \d+$/)
      .first()
      .waitFor();
    await page.keyboard.press('Escape');
    await dialog.waitFor({ state: 'detached' });
  },
);

journey(
  'the mouse wheel scrolls a list that is longer than the window',
  { path: '/?device=web&root=Gallery', viewport: { width: 640, height: 320 } },
  async ({ page }) => {
    // The wheel acts on what is under the pointer, so the pointer goes over the list first.
    await page.getByRole('button', { name: 'Depth' }).hover();
    await page.mouse.wheel(0, 5000);
    const last = page.getByRole('button', { name: 'KitVideo' });
    await page.waitForFunction(
      row => row!.getBoundingClientRect().bottom <= innerHeight,
      await last.elementHandle(),
    );
  },
);

journey(
  'the back button of the browser returns from a component to the list',
  { path: '/?device=web&root=Gallery' },
  async ({ page }) => {
    const row = page.getByRole('button', { name: 'KitToggle' });
    await row.press('Enter');
    await page.getByRole('switch').waitFor();
    // The open component has to survive a reload, and the step back after it still has to lead to
    // the list.
    await page.reload();
    await page.getByRole('switch').waitFor();
    await page.goBack();
    await page.getByRole('button', { name: 'KitToggle' }).click();
    await page.getByRole('switch').waitFor();
    await page.goBack();
    // `row` is looked up anew here, so it finds the row of the list as it is now.
    await waitForFocus(row);
  },
);
