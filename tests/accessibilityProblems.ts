import axe from 'axe-core';
import type { Page } from 'playwright-core';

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
export async function findLastingProblems(page: Page, name: string) {
  if (!(await page.evaluate(() => 'axe' in globalThis))) await page.evaluate(axe.source);
  for (let last = ''; ;) {
    const problems = (await findProblems(page))
      .map(problem => `${name}: ${problem}`)
      .filter(problem => !accepted.some(([pattern]) => pattern.test(problem)));
    if (!problems.length || problems.join() === last) return problems;
    last = problems.join();
    await page.waitForTimeout(1000);
  }
}
