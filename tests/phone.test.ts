/*
 * Walks through the app on a small phone, once per pairing of device and theme, and checks each
 * screen's layout and accessibility on the way. The table of roots decides which tabs are opened
 * and what each must show. The walk first visits them as a guest, then signs in and moves between
 * chat, Bible and media to see that each keeps its place. Its steps build on each other: positions
 * measured early are compared after other tabs were in front, so their order can't be changed
 * freely.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { rootTable } from '../standins/shell/rootTable.ts';
import { findLastingProblems } from './accessibilityProblems.ts';
import { journey } from './journey.ts';
import { handOverTokens, openTab } from './steps.ts';

/** The names of all controls in front that stay where they are, but lie under something else. */
const findCoveredControls = (page: Page) =>
  page.evaluate(() => {
    // Climbs from an element through its parents until one has more content than it shows; above
    // the root, null ends the search with false. The extra pixel allows for rounding: content of
    // 501 in a box of 500 doesn't count as scrolling, 502 does.
    const canScroll = (element: Element | null): boolean =>
      Boolean(element) &&
      (element!.scrollHeight > element!.clientHeight + 1 || canScroll(element!.parentElement));
    const controls = document.querySelectorAll(
      '.screen:not([hidden]) :is(button, a, input, textarea, [role=button])',
    );
    return Array.from(controls).flatMap(control => {
      const { x, y, width, height } = control.getBoundingClientRect();
      if (!width || !control.checkVisibility({ visibilityProperty: true })) return [];
      // A control in a scrolling area can be moved out from under a bar, so being covered there is
      // no problem. Those hidden from assistive technology or inert are not meant to be used now.
      if (control.closest('[aria-hidden=true], [inert]') || canScroll(control.parentElement))
        return [];
      // Only the centre is tested: a control at x 20 and y 600, 100 wide and 40 high, is tested at
      // 70, 620. A point outside the viewport gives null, and the control is then reported as
      // covered.
      const front = document.elementFromPoint(x + width / 2, y + height / 2);
      // The point may hit an icon inside the control or an element around it; neither counts as a
      // cover.
      if (control.contains(front) || front?.contains(control)) return [];
      return control.getAttribute('aria-label') ?? control.textContent;
    });
  });

/** The controls with a text that also make screen readers say the names of icons. */
const findSpokenIcons = (page: Page) =>
  page.evaluate(() =>
    Array.from(document.querySelectorAll<HTMLElement>('.screen:not([hidden]) :is(a, button)'))
      .filter(control => !control.ariaLabel && control.innerText.trim())
      .filter(control =>
        Array.from(control.querySelectorAll('svg[role=img]')).some(
          icon => !icon.closest('[aria-hidden=true]'),
        ),
      )
      .map(control => control.innerText),
  );

/** Checks the screen in front: it has one top bar, and people can read it and press all controls. */
async function checkScreen(page: Page, root: string) {
  const screen = page.locator('.tabs .screen:not([hidden])');
  // A root that brings its own bar must not get the shared one as well, so the expected count is 0
  // for it and 1 for the others.
  const hasOwnBar = rootTable[root].topBar === 'own';
  assert.equal(await screen.locator('.top-bar').count(), hasOwnBar ? 0 : 1, `top bar of ${root}`);
  assert.deepEqual(await findCoveredControls(page), [], `covered in ${root}`);
  assert.deepEqual(await findSpokenIcons(page), [], `icons that are read out in ${root}`);
  assert.deepEqual(await findLastingProblems(page, root), []);
}

const roots = Object.entries(rootTable).filter(([, { place }]) => place && place !== 'developers');

/** These begin with a guide, or with a sign-in. */
const withDialog = ['Bible', 'Account'];

// Two runs cover both devices and both themes, without trying all four combinations.
for (const [device, theme] of [
  ['ios', 'dark'],
  ['android', 'light'],
]) {
  journey(
    `people go through the whole phone and find their place again (${device}, ${theme})`,
    {
      path: `/?device=${device}&theme=${theme}`,
      viewport: { width: 375, height: 667 },
      expectedErrors: /status of 401/, // guests have no account
    },
    async ({ page }) => {
      const button = (name: string) => page.getByRole('button', { name });
      for (const [root, { name = root, text = '' }] of roots) {
        await openTab(page, name);
        await page.getByText(text).filter({ visible: true }).first().waitFor();
        // The dialog has to be gone before the check, since it would lie over the controls of the
        // screen.
        if (withDialog.includes(root)) {
          await page.getByRole('dialog').waitFor();
          await page.keyboard.press('Escape');
          await page.getByRole('dialog').waitFor({ state: 'detached' });
        }
        await checkScreen(page, root);
      }

      await handOverTokens(page, 'evelyn-hart');
      await openTab(page, 'Chat');
      await page.getByTestId('channel-list-row-Young Families').click();
      const field = page.getByRole('textbox', { name: /^Message/ });
      await field.fill('I bring the bread');
      await field.press('Enter');
      await page.getByRole('log').getByText('I bring the bread').waitFor();
      await checkScreen(page, 'Chat');
      const { y, height } = (await field.boundingBox())!;
      const bar = (await page.getByRole('navigation', { name: 'Tabs' }).boundingBox())!;
      // The gap runs from the bottom of the field to the top of the bar: a field at 500 with a
      // height of 40 and a bar at 580 give 40, which passes.
      assert.ok(bar.y - (y + height) < 50, 'the field is just above the tab bar');

      await openTab(page, 'Bible');
      await page.mouse.move(180, 300);
      await page.mouse.wheel(0, 600);
      await page.getByRole('navigation', { name: 'Tabs' }).waitFor({ state: 'detached' });
      const verse = page.getByText(/And God said, Let the earth bring forth grass/);
      // The verse is measured after the scroll and after the tab bar has gone. Once Chat was in
      // front, it must be at exactly the same place, so the reading position has to survive the
      // change of tabs.
      const place = await verse.boundingBox();
      await page.mouse.click(180, 300);

      await openTab(page, 'Chat');
      await page.getByRole('log').getByText('I bring the bread').waitFor();
      await checkScreen(page, 'Chat');
      // Kept for the end of the walk, where the button must have the same box after Bible and
      // Media were open.
      const back = await button('Back').boundingBox();
      await openTab(page, 'Bible');
      assert.deepEqual(await verse.boundingBox(), place);

      await openTab(page, 'Media');
      const sermon = button('A Table Prepared').filter({ visible: true }).first();
      await sermon.click();
      await page.getByText('More from Still Waters').waitFor();
      // The sermon opens on top of the Media tab, so the top bar is judged by the table's entry
      // for NativeShell, not by the one for the tab.
      await checkScreen(page, 'NativeShell');
      await button('Back').click();
      await sermon.waitFor();

      // the bar above the sermons reaches lower
      await openTab(page, 'Chat');
      assert.deepEqual(await button('Back').boundingBox(), back, 'the header stays in its place');
      await button('Back').click();
      await button('Close').click();
      await page.getByText('Last Sunday').waitFor();
    },
  );
}
