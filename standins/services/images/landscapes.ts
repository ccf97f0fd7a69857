/*
 * Composes five landscapes from shared helpers for land, trees, sky and water. Each function gets
 * a `Random` and a `Light`, fixes its skylines and colours, and returns SVG elements ordered from
 * back to front. `drawPicture` seeds the generator with the image id and picks the function by its
 * key, so the order of the draws decides what an id looks like. Lists go into the `svg` tag
 * without `join`; a plain template literal would put commas between their items.
 */
import { canvas, firs, land, mountains, rollingHills, type Skyline } from './land.ts';
import { type Light, mix } from './light.ts';
import type { Random } from './random.ts';
import { birds, shimmer, sky } from './sky.ts';
import { fade, svg } from './svg.ts';

/** Rows of hills that become paler with the distance. */
function hills(random: Random, light: Light): string {
  // The rows go from far to near, and each covers the foot of the one behind it. Their bases are
  // 520, 602, 684, 766 and 848, while the share of the foreground colour rises from 0 to 1.
  const rows = [0, 1, 2, 3, 4].map(row => {
    const skyline = rollingHills(random, 520 + row * 82, 34 + row * 5, 250 - row * 12);
    const colour = mix(light.far, light.near, row / 4);
    const mist = fade(`row${row}`, [0, colour], [1, mix(colour, light.sky[2], 0.45)]);
    // These firs are placed before their land, which hides their feet, while the large ones of row
    // 4 stand in front of theirs.
    const wood = row === 3 ? firs(random, skyline, 34, 62, colour) : '';
    const trees = row === 4 ? firs(random, skyline, 20, 150, colour) : '';
    return svg`<defs>${mist}</defs>${wood}${land(skyline, `url(#row${row})`)}${trees}`;
  });
  return svg`${sky(random, light, random.between(560, 1040), random.between(330, 430))}
    ${birds(random, light.near)}${rows}`;
}

/** Mountains and trees with their reflection in a lake. */
function lake(random: Random, light: Light): string {
  const shore = 590;
  const sunX = random.between(640, 960);
  const wood = mix(light.far, light.near, 0.8);
  const bank = rollingHills(random, shore - 18, 9, 160);
  // This list is built once and inserted twice, so that the lake mirrors exactly the same land.
  // The floor at the shore keeps the land out of the water.
  const view = [
    land(mountains(random, shore, 300), mix(light.far, light.sky[1], 0.25), shore),
    land(mountains(random, shore, 190), mix(light.far, light.near, 0.35), shore),
    firs(random, bank, 90, 70, wood),
    land(bank, wood, shore),
  ];
  const meadow = rollingHills(random, 850, 22, 280);
  // The water is painted before the reflection, which lies on it at an opacity of 0.4. The matrix
  // turns y into 1091.5 - 0.85y: the shore at 590 stays in place, and a point 100 above it appears
  // 85 below it.
  return svg`${sky(random, light, sunX, 300)}${view}
    <defs>${fade('water', [0, light.sky[2]], [0.35, light.sky[1]], [1, mix(light.sky[0], light.near, 0.4)])}
      <filter id="still"><feGaussianBlur stdDeviation="5 2"/></filter></defs>
    <rect y="${shore}" width="${canvas.width}" height="310" fill="url(#water)"/>
    <g transform="matrix(1 0 0 -0.85 0 ${shore * 1.85})" filter="url(#still)" opacity="0.4">${view}</g>
    ${shimmer(random, light, sunX, shore)}
    ${firs(random, meadow, 16, 190, light.near)}${land(meadow, light.near)}`;
}

/** The sea, with a lighthouse on the left or right. */
function sea(random: Random, light: Light): string {
  const horizon = 540;
  const sunX = random.between(620, 980);
  // One value places both the cape and the tower: 1 puts them on the right with the tower at x
  // 1390, -1 on the left at x 210.
  const side = random.next() < 0.5 ? 1 : -1;
  // The divisor is close to 1 on the side of the cape and huge on the other, where the line lies
  // flat at y 550. At the tower with `side` 1 the result is about 407.
  const cape: Skyline = x =>
    horizon + 10 - (150 + 9 * Math.sin(x / 41)) / (1 + Math.exp((side * (800 - x) + 420) / 70));
  const towerX = 800 + side * 590;
  const waves = [0, 1, 2].map(row => {
    const colour = mix(mix(light.sky[0], light.near, 0.35), light.near, row / 3);
    return land(rollingHills(random, 735 + row * 62, 7 + row * 4, 120 + row * 30), colour);
  });
  // The cape reaches down to y 560, but the water is painted over it from 540, which gives a
  // straight waterline. One opacity for the whole group of waves keeps them from showing through
  // each other.
  return svg`${sky(random, light, sunX, horizon - 95)}${birds(random, light.near)}
    ${land(cape, mix(light.far, light.near, 0.75), horizon + 20)}
    <g transform="translate(${towerX} ${cape(towerX) + 6})" fill="${light.near}">
      <path d="M-11 0l3-78h16l3 78z" fill="${mix(light.sun, light.far, 0.25)}"/>
      <path d="M-11-78h22v-5h-22zM-7-83v-14h14v14zM-9-97l9-10 9 10z"/><circle cy="-90" r="5" fill="${light.sun}"/>
    </g>
    <defs>${fade('water', [0, mix(light.sky[2], light.sky[0], 0.35)], [1, mix(light.sky[0], light.near, 0.6)])}</defs>
    <rect y="${horizon}" width="${canvas.width}" height="360" fill="url(#water)"/>
    ${shimmer(random, light, sunX, horizon)}<g opacity="0.55">${waves}</g>`;
}

/** A path that leads through fields to a small chapel. */
function chapel(random: Random, light: Light): string {
  const behind = [0, 0.25].map((share, row) =>
    land(rollingHills(random, 500 + row * 55, 30, 230), mix(light.far, light.near, share)),
  );
  // A bell curve with its top of y 535 at x 800. The chapel and its path are drawn at fixed
  // coordinates on this spot, so move them together.
  const hill: Skyline = x => 640 - 105 * Math.exp(-(((x - 800) / 420) ** 2));
  const field = mix(light.far, light.near, 0.55);
  const wall = mix(light.sun, light.far, 0.12);
  const meadow = rollingHills(random, 850, 16, 300);
  const grass = Array.from({ length: 190 }, () => {
    const x = random.between(0, canvas.width);
    // The roots lie 14 below the edge of the meadow and the tips 26 to 62 above the roots, so 12
    // to 48 remain visible once the meadow is painted on top.
    return svg`M${x} ${meadow(x) + 14}q${random.between(-9, 9)} -22 ${random.between(-16, 16)} ${random.between(-62, -26)}`;
  });
  return svg`${sky(random, light, random.between(880, 1050), 340)}${birds(random, light.near)}${behind}
    <defs>${fade('field', [0, mix(field, light.sky[2], 0.35)], [1, mix(field, light.near, 0.5)])}
      ${fade('path', [0, light.sun], [1, mix(light.sun, field, 0.55)])}</defs>
    ${firs(random, hill, 26, 92, mix(light.far, light.near, 0.8))}${land(hill, 'url(#field)')}
    <path d="M794 538C776 584 838 606 826 650C808 712 668 748 640 900H960C900 790 904 712 884 650C868 604 806 584 808 538Z" fill="url(#path)" opacity="0.85"/>
    <g transform="translate(800 542)" fill="${light.near}">
      <path d="M-46 0v-52l46-34 46 34V0zM-13-76v-44h26v44z" fill="${wall}"/>
      <path d="M-54-48L0-90l54 42-7 7L0-77l-47 36zM-18-118L0-166l18 48z"/>
      <path d="M0-190v26M-7-182H7" stroke="${light.near}" stroke-width="4"/>
      <path d="M-10 0v-26a10 10 0 0 1 20 0V0z"/><circle cy="-56" r="7" fill="${light.vibrant}"/>
    </g>
    <path d="${grass}" fill="none" stroke="${light.near}" stroke-width="4" stroke-linecap="round"/>
    ${land(meadow, light.near)}`;
}

/** The sun behind layers of coloured paper. */
function paper(random: Random, light: Light): string {
  const sunX = random.between(680, 920);
  const rings = [330, 250, 175].map(
    (radius, ring) =>
      svg`<circle cx="${sunX}" cy="330" r="${radius}" opacity="${0.16 + ring * 0.1}"/>`,
  );
  const sheets = [0, 1, 2, 3, 4, 5].map(sheet => {
    // The first mix reaches the vibrant colour at sheet 3 and stays there. The second is 0 up to
    // that sheet, then 0.31 and 0.63.
    const bright = mix(light.sky[2], light.vibrant, Math.min(1, sheet / 3));
    const colour = mix(bright, light.near, Math.max(0, (sheet - 3) / 3.2));
    return svg`<g filter="url(#lift)">${land(rollingHills(random, 400 + sheet * 88, 56, 330 - sheet * 22), colour)}</g>`;
  });
  // The sheets come last and cover the lower part of the sun. Their shadow is shifted up by 7, so
  // it falls on the layer behind.
  return svg`<defs>${fade('wall', [0, mix(light.vibrant, light.sky[2], 0.45)], [1, light.sky[2]])}
    <filter id="lift" x="-5%" y="-20%" width="110%" height="140%"><feDropShadow dy="-7" stdDeviation="12" flood-color="${light.near}" flood-opacity="0.28"/></filter></defs>
    <rect width="${canvas.width}" height="${canvas.height}" fill="url(#wall)"/>
    <g fill="${light.sun}">${rings}<circle cx="${sunX}" cy="330" r="108" filter="url(#lift)"/></g>${sheets}`;
}

/** The keys are the values of `shows` in `fixtures/images.json`. */
export const landscapes = { hills, lake, sea, chapel, paper };
