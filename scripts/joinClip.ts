/**
 * Draws `packages/liveChat/joinChat.mp4`, the silent clip that invites guests to the live chat:
 *     node scripts/joinClip.ts
 * Needs ffmpeg. The clip is committed, so run this only to change it.
 */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { chromium } from 'playwright-core';

import { findChromium } from './chromium.ts';
import { root } from './project.ts';

/**
 * The viewBox in `draw` has the same numbers, so one unit of the drawing is one pixel of the page.
 */
const size = { width: 800, height: 450 };
const framesPerSecond = 25;
const seconds = 5;

/** Messages that appear one after the other. Widths and positions are in points. */
const bubbles = [
  { at: 0.2, x: 150, y: 70, width: 300, color: '#EDEEF0', lines: [240, 150], avatar: '#ffc108' },
  { at: 1, x: 330, y: 172, width: 320, color: '#4f63ff', lines: [260, 200], avatar: '' },
  { at: 1.9, x: 150, y: 274, width: 250, color: '#EDEEF0', lines: [190, 110], avatar: '#ea2e6d' },
];
/**
 * Each heart appears at `at` seconds and climbs for 1.6 s. The last one starts at 3.2 s and stops
 * at 4.8 s, just before the clip ends.
 */
const hearts = [
  { at: 2.7, x: 640, color: '#ea2e6d', scale: 1 },
  { at: 3, x: 600, color: '#fb6132', scale: 0.7 },
  { at: 3.2, x: 672, color: '#4f63ff', scale: 0.8 },
];
const heart = 'M0 10C-26-8-12-26 0-13 12-26 26-8 0 10Z';

/** Grows from 0 to 1, and a little beyond on the way. */
function pop(time: number) {
  // Turns the first 0.45 s into t from -1 to 0. Other times are clamped, so a shape stays hidden
  // before its moment and keeps its full size afterwards.
  const t = Math.min(1, Math.max(0, time / 0.45)) - 1;
  // At t = -1 the sum is 1 - 2.4 + 1.4 = 0, at t = 0 it is 1, and near t = -0.39 it peaks at about
  // 1.07.
  return t <= -1 ? 0 : 1 + 2.4 * t ** 3 + 1.4 * t ** 2;
}

function draw(time: number) {
  const messages = bubbles.map(({ at, x, y, width, color, lines, avatar }) => {
    const inner = avatar ? '#C8CACF' : '#ffffff';
    const texts = lines.map(
      (length, line) =>
        `<rect x="28" y="${24 + line * 24}" width="${length}" height="10" rx="5" fill="${inner}"/>`,
    );
    // The scale sits between two translations, so a bubble grows out of its bottom left corner.
    return `<g transform="translate(${x} ${y + 80}) scale(${pop(time - at)}) translate(0 -80)">
      ${avatar && `<circle cx="-34" cy="56" r="22" fill="${avatar}"/>`}
      <rect width="${width}" height="80" rx="24" fill="${color}"/>${texts.join('')}</g>`;
  });
  const rising = hearts.map(({ at, x, color, scale }) => {
    const age = Math.max(0, time - at);
    // Climbs 34 units per second, from 190 to 135.6, while the sideways swing goes on.
    const y = 190 - 34 * Math.min(1.6, age);
    return `<path d="${heart}" fill="${color}"
      transform="translate(${x + 6 * Math.sin(age * 4)} ${y}) scale(${pop(age) * scale})"/>`;
  });
  return `<svg viewBox="0 0 800 450">${[...messages, ...rising].join('')}</svg>`;
}

const folder = mkdtempSync(path.join(tmpdir(), 'keld-clip-'));
const browser = await chromium.launch({ executablePath: await findChromium() });
try {
  const page = await browser.newPage({ viewport: size });
  await page.setContent('<body style="margin: 0; background: white">');
  // Draws 125 frames, 0 to 124. Their names have three digits because ffmpeg looks for `%03d.png`.
  for (let frame = 0; frame < framesPerSecond * seconds; frame++) {
    const picture = draw(frame / framesPerSecond);
    await page.evaluate(svg => (document.body.innerHTML = svg), picture);
    await page.screenshot({ path: path.join(folder, `${String(frame).padStart(3, '0')}.png`) });
  }
  const clip = path.join(root, 'packages/liveChat/joinChat.mp4');
  const frames = ['-framerate', String(framesPerSecond), '-i', path.join(folder, '%03d.png')];
  // With yuv420p, libx264 needs an even width and height, so keep `size` even.
  const quality = ['-c:v', 'libx264', '-preset', 'veryslow', '-crf', '24', '-pix_fmt', 'yuv420p'];
  const output = ['-an', '-movflags', '+faststart', clip];
  execFileSync('ffmpeg', ['-v', 'error', '-y', ...frames, ...quality, ...output]);
  console.log(`${Math.round(statSync(clip).size / 1000)} KB`);
} finally {
  // Also runs when ffmpeg fails, because `execFileSync` then throws.
  await browser.close();
  rmSync(folder, { recursive: true });
}
