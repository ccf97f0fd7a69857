/*
 * Draws five landscapes as strings of SVG elements for a 1600 by 900 canvas. A skyline gives the
 * edge of a piece of land, `land` fills the area below it and `firs` plants trees along it, while
 * the picture functions choose the shapes and mix colours from the given light. SVG paints in
 * document order, so they join their parts from the back to the front. The shapes take their
 * numbers from one shared `Random` whose state moves on with each draw: adding, removing or moving
 * a draw changes what is drawn after it, even for the same seed.
 */
import { type Light, mix } from './light.ts';
import type { Random } from './random.ts';

/** Landscapes are drawn on this canvas. What matters stands near its middle, which every shape of picture shows. */
export const canvas = { width: 1600, height: 900 };

/**
 * Gives the y of the land's edge at an x. In SVG y grows downwards, so a smaller result is higher
 * ground.
 */
type Skyline = (x: number) => number;

/** A smooth line of rolling land around a height. */
function rolling(random: Random, base: number, height: number, width: number): Skyline {
  // The phases are drawn once, outside the returned function, so that `land` and `firs` get the
  // same y for the same x. A full turn is about 6.28, so 0 to 7 lets a wave start at any point of
  // its cycle.
  const [a, b, c] = [random.between(0, 7), random.between(0, 7), random.between(0, 7)];
  // The three waves add up to at most 1.65 times the height in either direction. The farthest
  // hills, with base 520 and height 34, therefore stay between y 463.9 and 576.1.
  return x =>
    base -
    height *
      (Math.sin(x / width + a) +
        0.45 * Math.sin((2.3 * x) / width + b) +
        0.2 * Math.sin((5.3 * x) / width + c));
}

/** A ragged line of peaks. */
function peaks(random: Random, base: number, height: number): Skyline {
  // Before the shift of up to 45, the tops stand 150 apart from x -50 to 1600, so the range
  // reaches both edges. Every second one is lowered to 0.65 of its height.
  const tops = Array.from({ length: 12 }, (_, index) => ({
    x: index * 150 - 50 + random.between(-45, 45),
    height: height * random.between(0.35, 1) * (index % 2 ? 0.65 : 1),
    slope: random.between(0.75, 1.15),
  }));
  const rough = rolling(random, 0, 5, 21);
  // Each top is a tent, and the smallest y wins. With base 590, a top of height 200 and slope 1
  // gives 390 at its own x, 490 at a distance of 100 and meets the base at 200. `base` in the
  // minimum keeps the gaps between peaks from sinking below it; only the roughness is added
  // afterwards.
  return x =>
    Math.min(...tops.map(top => base - top.height + Math.abs(x - top.x) * top.slope), base) +
    rough(x);
}

/**
 * The outline starts on the floor at the left, follows the skyline and drops back to the floor. A
 * floor above the bottom of the canvas ends the land at a shore.
 */
function land(skyline: Skyline, fill: string, floor = canvas.height): string {
  let line = '';
  // The points run from x -20 to 1612, so the upright sides of the shape lie outside the canvas.
  for (let x = -20; x <= canvas.width + 20; x += 12) line += `L${x} ${skyline(x).toFixed(1)}`;
  return `<path d="M-20 ${floor}${line}V${floor}Z" fill="${fill}"/>`;
}

function fade(
  id: string,
  ...colours: [offset: number, colour: string, opacity?: number][]
): string {
  const stops = colours.map(
    ([offset, colour, opacity = 1]) =>
      `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
  );
  // The gradient runs straight down. Its offsets are measured on the box around the filled shape,
  // not on the canvas.
  return `<linearGradient id="${id}" x2="0" y2="1">${stops.join('')}</linearGradient>`;
}

function sky(random: Random, light: Light, sunX: number, sunY: number): string {
  // This compares text. Hex colours of equal length sort like numbers, so `#0a1226` counts as
  // night and `#1d1b3c` does not.
  const isNight = light.near < '#111111';
  // By day the list is empty and takes no numbers from `random`, so the clouds of one seed differ
  // between day and night.
  const stars = Array.from({ length: isNight ? 130 : 0 }, () => {
    const y = random.between(0, 480);
    // The last factor dims stars towards the horizon: it is 1 at the top and about 0.23 at y 480.
    return `<circle cx="${random.between(0, canvas.width).toFixed()}" cy="${y.toFixed()}" r="${random.between(0.8, 2.6).toFixed(1)}" opacity="${(random.between(0.3, 1) * (1 - y / 620)).toFixed(2)}"/>`;
  });
  const clouds = Array.from({ length: isNight ? 2 : 6 }, () => {
    const [x, y, width] = [
      random.between(0, canvas.width),
      random.between(120, 400),
      random.between(160, 420),
    ];
    return `<ellipse cx="${x.toFixed()}" cy="${y.toFixed()}" rx="${width.toFixed()}" ry="${(width / random.between(16, 26)).toFixed()}" opacity="${random.between(0.12, 0.34).toFixed(2)}"/>`;
  });
  const sunSize = isNight ? 40 : 62;
  // The background is opaque and must come before everything else. The `soft` filter has a region
  // much taller than the clouds, so that their blur is not cut off.
  return `<defs>
    ${fade('sky', [0, light.sky[0]], [0.42, light.sky[1]], [0.72, light.sky[2]])}
    <radialGradient id="glow"><stop offset="0" stop-color="${light.sun}" stop-opacity="0.95"/><stop offset="0.25" stop-color="${light.sun}" stop-opacity="0.45"/><stop offset="1" stop-color="${light.sun}" stop-opacity="0"/></radialGradient>
    <filter id="soft" x="-20%" y="-200%" width="140%" height="500%"><feGaussianBlur stdDeviation="14 5"/></filter>
  </defs>
  <rect width="1600" height="900" fill="url(#sky)"/>
  <g fill="#ffffff">${stars.join('')}</g>
  <circle cx="${sunX}" cy="${sunY}" r="${isNight ? 230 : 460}" fill="url(#glow)"/>
  <g fill="${light.sun}" filter="url(#soft)">${clouds.join('')}</g>
  <circle cx="${sunX}" cy="${sunY}" r="${sunSize}" fill="${light.sun}"/>`;
}

/** A fir whose foot stands at the point. */
function fir(x: number, y: number, height: number): string {
  // The tips of the tiers lie at 1, 0.76 and 0.52 of the height above the foot. Each tier is 0.42
  // of the height tall, so it overlaps the next one. A fir of 100 has half widths of 13, 18.5 and
  // 24.
  const tiers = [0, 0.24, 0.48].map((from, tier) => {
    const half = height * (0.13 + 0.055 * tier);
    return `M${x.toFixed(1)} ${(y - height * (1 - from)).toFixed(1)}l${half.toFixed(1)} ${(height * 0.42).toFixed(1)}h${(-2 * half).toFixed(1)}z`;
  });
  // The trunk begins inside the lowest tier and ends 0.04 of the height below the foot, which
  // roots it in the ground.
  return `${tiers.join('')}M${(x - height * 0.025).toFixed(1)} ${(y - height * 0.12).toFixed(1)}h${(height * 0.05).toFixed(1)}v${(height * 0.16).toFixed(1)}h${(-height * 0.05).toFixed(1)}z`;
}

/** Firs in loose groups, leaving the middle of the picture open. */
function firs(
  random: Random,
  skyline: Skyline,
  count: number,
  height: number,
  fill: string,
): string {
  const trees = Array.from({ length: count }, () => {
    const side = random.next() < 0.5 ? -1 : 1;
    // Trees stand 240 to 800 away from the centre. The exponent below 1 pushes them outwards: 0.5
    // becomes about 0.57, which gives a distance of 562 instead of 520.
    const x = canvas.width / 2 + side * (240 + 560 * random.next() ** 0.8);
    // The 6 extra units sink the foot into the land, so no gap shows on a slope.
    return fir(x, skyline(x) + 6, height * random.between(0.55, 1.1));
  });
  return `<path d="${trees.join('')}" fill="${fill}"/>`;
}

function birds(random: Random, colour: string): string {
  const [left, top] = [random.between(520, 980), random.between(230, 330)];
  const flock = Array.from({ length: 5 }, () => {
    const [x, y, size] = [
      left + random.between(-90, 90),
      top + random.between(-40, 40),
      random.between(8, 15),
    ];
    // Two curves form the wings and meet at the body. A bird of size 10 has its wing tips 10 to
    // each side and 3 above the body.
    return `M${(x - size).toFixed()} ${(y - size * 0.3).toFixed()}q${(size * 0.6).toFixed(1)} ${(-size * 0.4).toFixed(1)} ${size.toFixed(1)} ${(size * 0.3).toFixed(1)}q${(size * 0.4).toFixed(1)} ${(-size * 0.7).toFixed(1)} ${size.toFixed(1)} ${(-size * 0.3).toFixed(1)}`;
  });
  return `<path d="${flock.join('')}" fill="none" stroke="${colour}" stroke-width="2.6" stroke-linecap="round" opacity="0.7"/>`;
}

function hills(random: Random, light: Light): string {
  const rows = [0, 1, 2, 3, 4].map(row =>
    rolling(random, 520 + row * 82, 34 + row * 5, 250 - row * 12),
  );
  const drawn = rows.map((skyline, row) => {
    const colour = mix(light.far, light.near, row / 4);
    // Each row fades towards the horizon colour at its foot, which sets off the darker top of the
    // next row.
    const mist = `<defs>${fade(`row${row}`, [0, colour], [1, mix(colour, light.sky[2], 0.45)])}</defs>`;
    // The firs come before the land of their row, so the land covers their feet.
    return `${mist}${row === 3 ? firs(random, skyline, 34, 62, colour) : ''}${land(skyline, `url(#row${row})`, 900)}`;
  });
  return `${sky(random, light, random.between(560, 1040), random.between(330, 430))}${birds(random, light.near)}${drawn.join('')}
    ${firs(random, rows[4], 20, 150, mix(light.near, '#000000', 0.15))}`;
}

function lake(random: Random, light: Light): string {
  const shore = 590;
  const sunX = random.between(640, 960);
  const ranges = [
    land(peaks(random, shore, 300), mix(light.far, light.sky[1], 0.25), shore),
    land(peaks(random, shore, 190), mix(light.far, light.near, 0.35), shore),
  ];
  // This line stays between y 557 and 587, above the shore, so the bank has some height
  // everywhere.
  const bank = rolling(random, shore - 18, 9, 160);
  const wood =
    firs(random, bank, 90, 70, mix(light.far, light.near, 0.8)) +
    land(bank, mix(light.far, light.near, 0.8), shore);
  // The finished text is used twice, so the reflection shows the same peaks and trees. Building it
  // again would draw new numbers.
  const view = `${ranges.join('')}${wood}`;
  const ripples = Array.from({ length: 46 }, () => {
    const y = random.between(shore + 12, 890);
    // Ripples grow and spread towards the viewer: the width factor is 0.54 just below the shore
    // and 1.5 at y 890.
    const width = random.between(30, 150) * (0.5 + (y - shore) / 300);
    const x = sunX + random.between(-1, 1) * (60 + (y - shore) * 0.9) - width / 2;
    return `<rect x="${x.toFixed()}" y="${y.toFixed()}" width="${width.toFixed()}" height="${random.between(1.5, 4).toFixed(1)}" rx="2" opacity="${random.between(0.15, 0.6).toFixed(2)}"/>`;
  });
  const near = rolling(random, 850, 22, 280);
  // The matrix mirrors the view about the shore: y becomes 1091.5 - 0.85y, so 590 stays in place
  // and a peak at 290 lands at 845. The opaque rectangle below it hides the sky, because the water
  // gradient on top is partly transparent.
  return `${sky(random, light, sunX, 300)}${view}
    <defs>${fade('water', [0, light.sky[2], 0.35], [0.35, light.sky[1], 0.6], [1, mix(light.sky[0], light.near, 0.4), 0.96])}
    <filter id="still"><feGaussianBlur stdDeviation="5 2"/></filter></defs>
    <rect y="${shore}" width="1600" height="310" fill="${light.sky[1]}"/>
    <g transform="matrix(1 0 0 -0.85 0 ${shore * 1.85})" filter="url(#still)" opacity="0.75">${view}</g>
    <rect y="${shore}" width="1600" height="310" fill="url(#water)"/>
    <g fill="${light.sun}">${ripples.join('')}</g>
    ${firs(random, near, 16, 190, light.near)}${land(near, light.near)}`;
}

function sea(random: Random, light: Light): string {
  const horizon = 540;
  const sunX = random.between(620, 980);
  const shimmer = Array.from({ length: 90 }, () => {
    // The exponent above 1 gathers the glints near the horizon: 0.5 becomes about 0.38.
    const depth = random.next() ** 1.4;
    const y = horizon + 5 + depth * 300;
    const width = (24 + 190 * depth) * random.between(0.4, 1);
    const x = sunX + random.between(-1, 1) * (34 + 210 * depth) - width / 2;
    return `<rect x="${x.toFixed()}" y="${y.toFixed()}" width="${width.toFixed()}" height="${(1.6 + 5 * depth).toFixed(1)}" rx="3" opacity="${random.between(0.2, 0.75).toFixed(2)}"/>`;
  });
  const waves = [0, 1, 2].map(row => {
    const colour = mix(mix(light.sky[0], light.near, 0.35), light.near, row / 3);
    return `<g opacity="0.55">${land(rolling(random, 735 + row * 62, 7 + row * 4, 120 + row * 30), colour)}</g>`;
  });
  const side = random.next() < 0.5 ? 1 : -1;
  // A smooth step that is flat at y 550 on one side and rises by about 150 on the other. With
  // `side` 1 it is half way up at x 1220, with -1 at x 380.
  const cape: Skyline = x =>
    horizon + 10 - (150 + 9 * Math.sin(x / 41)) / (1 + Math.exp((side * (800 - x) + 420) / 70));
  const lighthouseX = 800 + side * 590;
  const foot = cape(lighthouseX) + 6;
  return `${sky(random, light, sunX, horizon - 95)}${birds(random, light.near)}
    <defs>${fade('water', [0, mix(light.sky[2], light.sky[0], 0.35)], [1, mix(light.sky[0], light.near, 0.6)])}</defs>
    <rect y="${horizon}" width="1600" height="360" fill="url(#water)"/>
    <g fill="${light.sun}">${shimmer.join('')}</g>${waves.join('')}
    ${land(cape, mix(light.far, light.near, 0.75), horizon + 9)}
    <g transform="translate(${lighthouseX} ${foot.toFixed()})"><path d="M-11 0l3-78h16l3 78z" fill="${mix(light.sun, light.far, 0.25)}"/><path d="M-11-78h22v-5h-22zM-7-83v-14h14v14zM-9-97l9-10 9 10z" fill="${light.near}"/><circle cy="-90" r="5" fill="${light.sun}"/></g>`;
}

/** Fields with a path that leads up to a small chapel. */
function chapel(random: Random, light: Light): string {
  const back = [0, 1].map(row =>
    land(rolling(random, 500 + row * 55, 30, 230), mix(light.far, light.near, row * 0.25)),
  );
  // The hill takes nothing from `random`, because the path and the chapel have fixed coordinates.
  // Its top is y 535 at x 800, just above the chapel's foot at 542.
  const hill: Skyline = x => 640 - 105 * Math.exp(-(((x - 800) / 420) ** 2));
  const field = mix(light.far, light.near, 0.55);
  const wall = mix(light.sun, light.far, 0.12);
  const front = rolling(random, 850, 16, 300);
  const grass = Array.from({ length: 190 }, () => {
    const x = random.between(0, canvas.width);
    // Blades start 14 below the edge of the front land, which is painted later and hides their
    // roots.
    return `M${x.toFixed()} ${(front(x) + 14).toFixed()}q${random.between(-9, 9).toFixed()} -22 ${random.between(-16, 16).toFixed()} ${random.between(-62, -26).toFixed()}`;
  });
  return `${sky(random, light, random.between(880, 1050), 340)}${birds(random, light.near)}${back.join('')}
    <defs>${fade('field', [0, mix(field, light.sky[2], 0.35)], [1, mix(field, light.near, 0.5)])}${fade('path', [0, light.sun], [1, mix(light.sun, field, 0.55)])}</defs>
    ${firs(random, hill, 26, 92, mix(light.far, light.near, 0.8))}
    ${land(hill, 'url(#field)')}
    <path d="M794 538C776 584 838 606 826 650C808 712 668 748 640 900H960C900 790 904 712 884 650C868 604 806 584 808 538Z" fill="url(#path)" opacity="0.85"/>
    <g transform="translate(800 542)">
      <path d="M-46 0v-52l46-34 46 34V0z" fill="${wall}"/><path d="M-54-48L0-90l54 42-7 7L0-77l-47 36z" fill="${light.near}"/>
      <path d="M-13-76v-44h26v44z" fill="${wall}"/><path d="M-18-118L0-166l18 48z" fill="${light.near}"/>
      <path d="M0-190v26M-7-182H7" stroke="${light.near}" stroke-width="4"/>
      <path d="M-10 0v-26a10 10 0 0 1 20 0V0z" fill="${light.near}"/><circle cy="-56" r="7" fill="${light.vibrant}"/>
    </g>
    <path d="${grass.join('')}" fill="none" stroke="${light.near}" stroke-width="4" stroke-linecap="round"/>${land(front, light.near)}`;
}

/** Soft paper shapes, one on the other, around a sun. */
function paper(random: Random, light: Light): string {
  const sheets = [0, 1, 2, 3, 4, 5].map(sheet => {
    // Sheets 0 to 3 go from the horizon colour to the vibrant one. Sheets 4 and 5 then move 0.31
    // and 0.63 of the way to the foreground colour.
    const colour = mix(
      mix(light.sky[2], light.vibrant, Math.min(1, sheet / 3)),
      light.near,
      Math.max(0, (sheet - 3) / 3.2),
    );
    return `<g filter="url(#lift)">${land(rolling(random, 330 + sheet * 98, 62, 330 - sheet * 22), colour)}</g>`;
  });
  const x = random.between(680, 920);
  // The discs overlap, so the glow grows denser towards the sun.
  const rings = [330, 250, 175].map(
    (radius, ring) =>
      `<circle cx="${x}" cy="330" r="${radius}" fill="${light.sun}" opacity="${0.16 + ring * 0.1}"/>`,
  );
  return `<defs>${fade('wall', [0, mix(light.vibrant, light.sky[2], 0.45)], [1, light.sky[2]])}
    <filter id="lift" x="-5%" y="-20%" width="110%" height="140%"><feDropShadow dy="-7" stdDeviation="12" flood-color="${light.near}" flood-opacity="0.28"/></filter></defs>
    <rect width="1600" height="900" fill="url(#wall)"/>${rings.join('')}<circle cx="${x}" cy="330" r="108" fill="${light.sun}" filter="url(#lift)"/>${sheets.join('')}`;
}

export const landscapes = { hills, lake, sea, chapel, paper };
