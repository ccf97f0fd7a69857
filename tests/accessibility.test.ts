import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import path from 'node:path';
import { suite } from 'node:test';

import axe from 'axe-core';
import type { Page } from 'playwright-core';

import { root } from '../scripts/project.ts';
import { journey } from './journey.ts';

/** Accessibility problems that we accept, because the design requires these colours or examples. */
const accepted: [problem: RegExp, reason: string][] = [
  [/#ffffff on #c8cacf/, 'initials of a person without a photo'],
  [/#ffffff on #f90143/, 'live badges, errors and buttons that delete'],
  [/#4f63ff on #edefff/, 'blue badges'],
  [/#f[fc]f[fc]f[fc] on #cccccc/, 'titles over an image that is still loading'],
  [/scripture: #ffffff on/, 'highlighted verses in the dark theme'],
  [/KitText: #ff0000 on #ffffff/, 'an example of a custom colour'],
  [/KitButton: button-name/, 'an example without a title'],
  [/mediaBlocks: button-name/, 'an example of an empty item'],
  [/html: role-img-alt/, 'an example of a broken image in external HTML'],
];

const screenSizes = [
  { width: 390, height: 844 },
  { width: 1280, height: 800 },
];

/** The pages that have a file in the folder. */
const pagesIn = (folder: string) =>
  readdirSync(path.join(root, folder)).map(file => file.replace(/(Preview)?\.tsx$/, ''));

/** Returns the serious accessibility problems of the page. */
async function findProblems(page: Page) {
  const { violations } = await page.evaluate(() => {
    // axe skips elements under a layer, even if the layer is empty and lets presses through
    document.querySelectorAll<HTMLElement>('div:empty').forEach(layer => {
      if (getComputedStyle(layer).pointerEvents === 'none') layer.style.display = 'none';
    });
    return (globalThis as unknown as { axe: typeof axe }).axe.run({ resultTypes: ['violations'] });
  });
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) =>
      nodes.map(({ any, html }) => {
        const colors = any[0]?.data;
        return id === 'color-contrast' ? `${colors.fgColor} on ${colors.bgColor}` : `${id} ${html}`;
      }),
    );
}

/** Returns the problems that stay. While an animation runs, they come and go or change their colours. */
async function findLastingProblems(page: Page, name: string) {
  for (let last = ''; ;) {
    const problems = (await findProblems(page))
      .map(problem => `${name}: ${problem}`)
      .filter(problem => !accepted.some(([pattern]) => pattern.test(problem)));
    if (!problems.length || problems.join() === last) return problems;
    last = problems.join();
    await page.waitForTimeout(1000);
  }
}

/** Checks what the page shows, on a phone and on a large screen. */
async function checkPage(page: Page, name: string) {
  await page.getByText(/\S/).filter({ visible: true }).first().waitFor();
  const problems = new Set<string>();
  for (const size of screenSizes) {
    await page.setViewportSize(size);
    for (const problem of await findLastingProblems(page, name)) problems.add(problem);
  }
  assert.deepEqual([...problems], []);
}

// some examples show what happens when a resource can't be loaded
const expectedErrors = /^Failed to load resource/;

suite('accessibility', { concurrency: 4 }, () => {
  for (const theme of ['light', 'dark']) {
    const app = `/?device=ios&theme=${theme}&root=`;

    for (const name of pagesIn('packages/dev/gallery/previews')) {
      journey(
        `${name} in the gallery, in the ${theme} theme`,
        { path: `${app}Gallery`, expectedErrors },
        async ({ page }) => {
          await page.evaluate(axe.source);
          await page.getByRole('button', { name, exact: true }).click();
          await page.getByRole('button', { name: 'Back' }).waitFor();
          await checkPage(page, name);
        },
      );
    }

    for (const name of pagesIn('standins/specimens/pages')) {
      journey(
        `the sample page “${name}”, in the ${theme} theme`,
        { path: `${app}Specimens&props={"page":"${name}"}`, expectedErrors },
        async ({ page }) => {
          await page.evaluate(axe.source);
          await checkPage(page, name);
        },
      );
    }
  }
});
