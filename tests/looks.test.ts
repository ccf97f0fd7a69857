/*
 * Looks through the specimens and the previews of the gallery for things that shut people out, in
 * light and dark colours and at two window sizes. For each theme a journey collects the pages in
 * one list, and four tabs work through it together. Each page is examined by axe in the browser.
 * What is neither accepted nor gone at a second look fails the test.
 */
import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';

import axe from 'axe-core';
import type { Page } from 'playwright-core';

import { journey } from './bench.ts';

/** Serious findings that stay: these colours and examples are the design's own. */
const accepted: [finding: RegExp, reason: string][] = [
  [/#ffffff on #c8cacf/, 'initials of a person without a photo'],
  [/#ffffff on #f90143/, 'what is live, wrong or deletes'],
  [/#4f63ff on #edefff/, 'blue badges'],
  [/#222222 on #000000/, 'texts that stay nearly black in the dark scheme'],
  [/#f[fc]f[fc]f[fc] on #cccccc/, 'titles over a picture that has not come yet'],
  [/scripture: #ffffff on/, 'highlighted verses in the dark scheme'],
  [/KitText: #ff0000 on #ffffff/, 'an example in a colour of its own'],
  [/KitButton: button-name/, 'an example without a title'],
  [/mediaBlocks: button-name/, 'an example of an item that holds nothing'],
  [/html: role-img-alt/, 'an example of a broken picture in somebody else’s text'],
];

const windows = [
  { width: 390, height: 844 },
  { width: 1280, height: 800 },
];

/**
 * The names come from the folder, so a new specimen is tested without an entry here.
 */
const specimens = readdirSync(new URL('../standins/specimens/pages', import.meta.url)).map(file =>
  file.replace('.tsx', ''),
);

/** The serious things that keep somebody from using what the page shows. */
async function findObstacles(page: Page) {
  // axe has to be in the page already, because this function only finds it on globalThis.
  const { violations } = await page.evaluate(() => {
    // the checker takes an empty layer above the page for something that hides it
    document.querySelectorAll<HTMLElement>('div:empty').forEach(layer => {
      if (getComputedStyle(layer).pointerEvents === 'none') layer.style.display = 'none';
    });
    return (globalThis as unknown as { axe: typeof axe }).axe.run({ resultTypes: ['violations'] });
  });
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) =>
      nodes.map(({ any, html }) => {
        // Contrast findings become a pair of colours, such as "#ffffff on #f90143", so one pattern
        // covers every element with that pair. Other findings keep their rule and HTML.
        const colors = any[0]?.data;
        return id === 'color-contrast' ? `${colors.fgColor} on ${colors.bgColor}` : `${id} ${html}`;
      }),
    );
}

/** What stands in the way for good: a page that was still moving is looked at again. */
async function findLastingObstacles(page: Page, name: string) {
  const look = async () =>
    (await findObstacles(page))
      .map(obstacle => `${name}: ${obstacle}`)
      .filter(finding => !accepted.some(([known]) => known.test(finding)));
  // A page without findings returns at once, and only the others cost the extra second. The second
  // look alone decides, so what was fading or moving drops out.
  if (!(await look()).length) return [];
  await page.waitForTimeout(1000);
  return look();
}

for (const theme of ['light', 'dark']) {
  const root = `/?device=ios&theme=${theme}&root=`;
  const gallery = `${root}Gallery`;

  journey(
    `everybody can use what the kit draws, in ${theme} colours`,
    // some examples show what happens when something cannot be had
    { path: gallery, expectedErrors: /^Failed to load resource/ },
    async ({ page }) => {
      // allInnerTexts does not wait, so without this the list of previews could be empty or
      // incomplete.
      await page.getByRole('button', { name: 'Depth' }).waitFor();
      const previews = await page.getByRole('button').allInnerTexts();
      const todo = [
        ...specimens.map(name => ({ name, path: `${root}Specimens&props={"page":"${name}"}` })),
        ...previews.map(name => ({ name, path: gallery })),
      ];
      // The same finding at both window sizes is reported once.
      const found = new Set<string>();

      async function checkInTab() {
        const tab = await page.context().newPage();
        // pop takes an entry and removes it in one step with no await between, so no two tabs get
        // the same page. An empty list gives undefined and ends the loop.
        for (let next = todo.pop(); next; next = todo.pop()) {
          const { name, path } = next;
          await tab.goto(path);
          if (path === gallery) await tab.getByRole('button', { name, exact: true }).click();
          await tab.getByText(/\S/).filter({ visible: true }).first().waitFor();
          // Every load clears what scripts have put on the page, so the checker is added anew
          // after each goto.
          await tab.evaluate(axe.source);
          for (const size of windows) {
            await tab.setViewportSize(size);
            for (const obstacle of await findLastingObstacles(tab, name)) found.add(obstacle);
          }
        }
      }
      await Promise.all([1, 2, 3, 4].map(checkInTab));

      // Comparing with an empty list, instead of its length, makes the failure print the findings.
      assert.deepEqual([...found], []);
    },
  );
}
