/*
 * Opens specimen pages in a browser, adds the style rules of a foreign website, and compares the
 * computed styles and sizes of elements before and after. Each part loads its own page first,
 * because the added rules stay until the next navigation.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';
import { restingPlace } from './steps.ts';

/** Rules that many websites have. Those for buttons under the mouse count as much as the last two. */
const websiteStyles = `
  body { letter-spacing: 2px; text-transform: uppercase }
  button, a, h2, img, input, main h2, button:not(.menu), input:not([type=submit]) {
    max-width: 50px;
    height: 90px;
    border-radius: 9px;
    box-shadow: 0 0 5px red;
    color: red;
    font: 30px serif;
  }`;

const specimen = (name: string) => `/?device=web&root=Specimens&props={"page":"${name}"}`;

/**
 * Compares the descendants of `elements`, not those elements themselves. They must be on the page
 * before the call: without a match, two empty lists would be equal.
 */
async function checkStyles(page: Page, elements: string) {
  const readStyles = () =>
    page.locator(`${elements} *`).evaluateAll(all =>
      all.map(element => {
        const { boxShadow, color, font, letterSpacing, textTransform } = getComputedStyle(element);
        // The size reveals rules such as `max-width: 50px`, which would make a button of 200
        // pixels narrower.
        const { width, height } = element.getBoundingClientRect();
        return [width, height, boxShadow, color, font, letterSpacing, textTransform].join();
      }),
    );
  const before = await readStyles();
  await page.addStyleTag({ content: websiteStyles });
  assert.deepEqual(await readStyles(), before);
}

journey(
  'the styles of a website don’t change our screens, sheets and messages',
  { path: specimen('fields') },
  async ({ page }) => {
    await page.getByLabel('Name').waitFor();
    await checkStyles(page, '[data-keld]');

    await page.goto(specimen('phone'));
    await page.getByTestId('CountrySelector').first().click();
    const dialog = page.getByRole('dialog');
    await restingPlace(dialog.getByRole('button').last());
    const fonts = await page
      .locator('body, [role=dialog] *')
      .evaluateAll(all => all.map(element => getComputedStyle(element).fontFamily));
    // The body is in the list too, so a single value means that the dialog has the same font
    // family as the page.
    assert.equal(new Set(fonts).size, 1);
    await checkStyles(page, '[role=dialog]');

    await page.goto(specimen('overlays'));
    await page.getByRole('button', { name: 'Snack' }).click();
    await page.getByRole('alert').waitFor();
    await checkStyles(page, '[role=alert]');
  },
);
