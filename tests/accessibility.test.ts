import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import path from 'node:path';
import { suite } from 'node:test';

import type { Locator, Page } from 'playwright-core';

import { root } from '../scripts/project.ts';
import { findLastingProblems } from './accessibilityProblems.ts';
import { journey } from './journey.ts';

const screenSizes = [
  { width: 390, height: 844 },
  { width: 1280, height: 800 },
];

/** The pages that have a file in the folder. */
const pagesIn = (folder: string) =>
  readdirSync(path.join(root, folder)).map(file => file.replace(/(Preview)?\.tsx$/, ''));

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
