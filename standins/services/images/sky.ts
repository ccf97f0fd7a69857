/*
 * Draws parts of a landscape picture as SVG text: the sky, a flock of birds and glints on water.
 * The numbers come from the `Random` that the caller passes in, and each draw depends on its place
 * in the order, so an added or moved draw changes the shapes after it. `sky` defines the ids
 * `sky`, `glow` and `soft`, to which its own shapes refer by `url(#...)`.
 */
import { canvas } from './land.ts';
import type { Light } from './light.ts';
import type { Random } from './random.ts';
import { fade, svg } from './svg.ts';

/** The sky with clouds and the sun, or with stars and the moon at night. */
export function sky(random: Random, light: Light, sunX: number, sunY: number): string {
  const { isNight = false } = light;
  // Later shapes cover earlier ones: the glow lies behind the clouds, and the disc of the sun or
  // moon in front of them.
  return svg`<defs>
    ${fade('sky', [0, light.sky[0]], [0.42, light.sky[1]], [0.72, light.sky[2]])}
    <radialGradient id="glow">${[0.95, 0.45, 0].map(
      (opacity, ring) =>
        svg`<stop offset="${[0, 0.25, 1][ring]}" stop-color="${light.sun}" stop-opacity="${opacity}"/>`,
    )}</radialGradient>
    <filter id="soft" x="-20%" y="-200%" width="140%" height="500%"><feGaussianBlur stdDeviation="14 5"/></filter>
  </defs>
  <rect width="${canvas.width}" height="${canvas.height}" fill="url(#sky)"/>
  <g fill="#fff">${isNight ? stars(random) : ''}</g>
  <circle cx="${sunX}" cy="${sunY}" r="${isNight ? 230 : 460}" fill="url(#glow)"/>
  <g fill="${light.sun}" filter="url(#soft)">${clouds(random, isNight ? 2 : 6)}</g>
  <circle cx="${sunX}" cy="${sunY}" r="${isNight ? 40 : 62}" fill="${light.sun}"/>`;
}

function stars(random: Random): string[] {
  return Array.from({ length: 130 }, () => {
    const [x, y] = [random.between(0, canvas.width), random.between(0, 480)];
    // Stars fade towards the horizon. At y = 480 the factor is 1 - 480 / 620, about 0.23, so it
    // stays positive.
    const opacity = random.between(0.3, 1) * (1 - y / 620);
    return svg`<circle cx="${x}" cy="${y}" r="${random.between(0.8, 2.6)}" opacity="${opacity}"/>`;
  });
}

function clouds(random: Random, count: number): string[] {
  return Array.from({ length: count }, () => {
    const [x, y, width] = [
      random.between(0, canvas.width),
      random.between(120, 400),
      random.between(160, 420),
    ];
    // Both values are radii. A width of 260 divided by 20 gives a flat cloud with a height of 13.
    const height = width / random.between(16, 26);
    return svg`<ellipse cx="${x}" cy="${y}" rx="${width}" ry="${height}" opacity="${random.between(0.12, 0.34)}"/>`;
  });
}

export function birds(random: Random, colour: string): string {
  const [left, top] = [random.between(520, 980), random.between(230, 330)];
  const flock = Array.from({ length: 5 }, () => {
    const [x, y, wing] = [
      left + random.between(-90, 90),
      top + random.between(-40, 40),
      random.between(8, 15),
    ];
    // One curve for each wing, relative to the left tip. With a wing of 10, the path goes 10 right
    // and 3 down to the body, then 10 right and 3 up, so both tips are level.
    return svg`M${x - wing} ${y - wing * 0.3}q${wing * 0.6} ${wing * -0.4} ${wing} ${wing * 0.3}q${wing * 0.4} ${wing * -0.7} ${wing} ${wing * -0.3}`;
  });
  return svg`<path d="${flock}" fill="none" stroke="${colour}" stroke-width="2.6" stroke-linecap="round" opacity="0.7"/>`;
}

/** Reflections of the sun on water: short strokes that become wider towards the foreground. */
export function shimmer(random: Random, light: Light, sunX: number, horizon: number): string {
  const strokes = Array.from({ length: 90 }, () => {
    // The exponent makes values between 0 and 1 smaller (0.5 becomes about 0.38), so more strokes
    // gather near the horizon.
    const depth = random.next() ** 1.4;
    const width = (24 + 190 * depth) * random.between(0.4, 1);
    // The spread to each side of the sun grows with the depth, from 34 to 244. Half the width is
    // subtracted because `x` is the left edge.
    const x = sunX + random.between(-1, 1) * (34 + 210 * depth) - width / 2;
    return svg`<rect x="${x}" y="${horizon + 5 + depth * 300}" width="${width}" height="${1.6 + 5 * depth}" rx="3" opacity="${random.between(0.2, 0.75)}"/>`;
  });
  return svg`<g fill="${light.sun}">${strokes}</g>`;
}
