import type { Random } from './random.ts';
import { svg } from './svg.ts';

/**
 * The size of every landscape. Important details are near the centre, because other aspect ratios
 * crop the edges.
 */
export const canvas = { width: 1600, height: 900 };

/** The upper edge of a piece of land: returns the y coordinate for each x coordinate. */
export type Skyline = (x: number) => number;

export function rollingHills(random: Random, base: number, height: number, width: number): Skyline {
  const waves = [
    { size: height, length: width },
    { size: height * 0.45, length: width / 2.3 },
    { size: height * 0.2, length: width / 5.3 },
  ].map(wave => ({ ...wave, shift: random.between(0, 7) }));
  return x =>
    waves.reduce((y, { size, length, shift }) => y - size * Math.sin(x / length + shift), base);
}

export function mountains(random: Random, base: number, height: number): Skyline {
  const peaks = Array.from({ length: 12 }, (_, index) => ({
    x: index * 150 - 50 + random.between(-45, 45),
    y: base - height * random.between(0.35, 1) * (index % 2 ? 0.65 : 1),
    slope: random.between(0.75, 1.15),
  }));
  const rocks = rollingHills(random, 0, 5, 21);
  return x =>
    Math.min(base, ...peaks.map(peak => peak.y + Math.abs(x - peak.x) * peak.slope)) + rocks(x);
}

/** Fills the area from the skyline down to `floor`. */
export function land(skyline: Skyline, fill: string, floor = canvas.height): string {
  const steps = Array.from({ length: canvas.width / 10 + 5 }, (_, step) => step * 10 - 20);
  return svg`<path d="M-20 ${floor}${steps.map(x => svg`L${x} ${skyline(x)}`)}V${floor}Z" fill="${fill}"/>`;
}

/** Fir trees along a skyline, with a gap in the centre of the picture. */
export function firs(
  random: Random,
  skyline: Skyline,
  count: number,
  height: number,
  fill: string,
): string {
  const trees = Array.from({ length: count }, () => {
    const side = random.next() < 0.5 ? -1 : 1;
    const x = canvas.width / 2 + side * (240 + 560 * random.next() ** 0.8);
    return fir(x, skyline(x) + 6, height * random.between(0.55, 1.1));
  });
  return svg`<path d="${trees}" fill="${fill}"/>`;
}

/** The path of one tree: three triangles and a trunk that ends at the given point. */
function fir(x: number, y: number, height: number): string {
  const tiers = [0, 1, 2].map(tier => {
    const half = height * (0.13 + 0.055 * tier);
    return svg`M${x} ${y - height * (1 - 0.24 * tier)}l${half} ${height * 0.42}h${-2 * half}z`;
  });
  const trunk = height * 0.05;
  return svg`${tiers}M${x - trunk / 2} ${y - height * 0.12}h${trunk}v${height * 0.16}h${-trunk}z`;
}
