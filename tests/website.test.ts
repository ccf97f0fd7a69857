import assert from 'node:assert/strict';

import { journey } from './journey.ts';

/** Rules that many websites have. */
const websiteStyles = `
  body { letter-spacing: 2px; text-transform: uppercase }
  button, a, h2, img, input, main h2 {
    max-width: 50px;
    height: 90px;
    border-radius: 9px;
    box-shadow: 0 0 5px red;
    color: red;
    font: 30px serif;
  }`;

journey(
  'the styles of a website don’t change our screens',
  { path: '/?device=web&root=Specimens&props={"page":"fields"}' },
  async ({ page }) => {
    await page.getByLabel('Name').waitFor();
    const readStyles = () =>
      page.evaluate(() =>
        [...document.querySelectorAll('[data-keld] *')].map(element => {
          const { boxShadow, color, font, letterSpacing, textTransform } =
            getComputedStyle(element);
          const { width, height } = element.getBoundingClientRect();
          return [width, height, boxShadow, color, font, letterSpacing, textTransform].join();
        }),
      );
    const before = await readStyles();
    await page.addStyleTag({ content: websiteStyles });
    assert.deepEqual(await readStyles(), before);
  },
);
