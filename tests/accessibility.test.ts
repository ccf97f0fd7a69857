import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import path from 'node:path';
import { suite } from 'node:test';

import axe from 'axe-core';
import type { Locator, Page } from 'playwright-core';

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
  const { violations } = await page.evaluate(async () => {
    // axe skips elements under a layer, even if the layer is empty and lets presses through
    const layers = Array.from(document.querySelectorAll<HTMLElement>('div:empty')).filter(
      layer => getComputedStyle(layer).pointerEvents === 'none',
    );
    const displays = layers.map(layer => layer.style.display);
    for (const layer of layers) layer.style.display = 'none';
    const results = await (globalThis as unknown as { axe: typeof axe }).axe.run({
      resultTypes: ['violations'],
    });
    layers.forEach((layer, index) => (layer.style.display = displays[index]));
    return results;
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

/** Finds the problems of a screen that opens, on a phone and on a large screen. */
async function checkScreen(page: Page, screen: Locator, name: string) {
  const text = screen.getByText(/\S/).filter({ visible: true }).first();
  await text.describe(`the content of ${name}`).waitFor();
  const problems = new Set<string>();
  for (const size of screenSizes) {
    await page.setViewportSize(size);
    for (const problem of await findLastingProblems(page, name)) problems.add(problem);
  }
  await page.setViewportSize(screenSizes[0]);
  return [...problems];
}

// some examples show what happens when a resource can't be loaded
const expectedErrors = /^Failed to load resource/;

// one page for all components of a theme, because each start of a page takes seconds
suite('accessibility', { concurrency: availableParallelism() }, () => {
  for (const theme of ['light', 'dark']) {
    journey(
      `every component is accessible in the ${theme} theme`,
      { path: `/?device=ios&theme=${theme}&root=Gallery`, expectedErrors },
      async ({ page, assertNoErrors }) => {
        await page.evaluate(axe.source);
        const problems: string[] = [];

        const gallery = page.locator('.root-view');
        for (const name of pagesIn('packages/dev/gallery/previews')) {
          const row = page.getByRole('button', { name, exact: true });
          await row.click();
          await row.waitFor({ state: 'hidden' });
          problems.push(...(await checkScreen(page, gallery, name)));
          assertNoErrors(name);
          await page.getByRole('button', { name: 'Back' }).click();
        }

        const specimen = page.locator('.root-view').nth(1);
        for (const name of pagesIn('standins/specimens/pages')) {
          await page.evaluate(name => window.shell.start('Specimens', { page: name }), name);
          problems.push(...(await checkScreen(page, specimen, name)));
          assertNoErrors(`the sample page “${name}”`);
          await page.evaluate(() => window.shell.bridge.dismiss());
          await specimen.waitFor({ state: 'detached' });
        }
        assert.deepEqual(problems, []);
      },
    );
  }
});
