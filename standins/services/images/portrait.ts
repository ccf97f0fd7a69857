/*
 * Draws a face with hair and clothes as SVG elements on a square canvas. Values given in the looks
 * are used first, and most of the others are picked from the tables with `random`. The chosen
 * colours are mixed into shadows and lines, then all shapes are stacked from the backdrop to the
 * glasses. A given value skips its draw, so it can also change the values picked after it.
 */
import { mix, safeColour } from './light.ts';
import type { Random } from './random.ts';

/**
 * Ordered from light to dark, because `skin` is an index into this list.
 */
const skins = ['#f6d3bd', '#eebb98', '#d99e75', '#b97a50', '#8f5a3a', '#64402b'];
/**
 * Red and white appear only when the looks ask for them, as the random choice leaves them out.
 */
const hairColours = {
  black: '#231f23',
  brown: '#4d3326',
  chestnut: '#7d4a2c',
  blond: '#d6a960',
  red: '#a9502b',
  grey: '#b4b2b3',
  white: '#e9e6e2',
};
const clothesColours = [
  '#b8503d',
  '#2f6f73',
  '#3f5a8a',
  '#d0943b',
  '#6c5a8c',
  '#4e7a52',
  '#a85a74',
  '#3c4350',
];
const backdrops = ['#f4d9c0', '#cfe3dc', '#d5def0', '#f3e3b9', '#e6d6ea', '#dbe6c8', '#f5cfc6'];

/**
 * SVG paths of the hair behind and in front of the head. The head covers the area from x 137 to 263
 * and from y 88 to 268.
 */
const cuts = {
  short: {
    back: '',
    front:
      'M131 178C120 104 152 66 206 66C258 66 280 108 269 178C264 156 259 142 249 128C222 134 186 128 166 112C156 128 140 146 131 178Z',
  },
  cropped: {
    back: '',
    front:
      'M135 168C131 106 160 78 200 78C240 78 269 106 265 168C261 146 256 132 246 121C216 112 184 112 154 121C144 132 139 146 135 168Z',
  },
  waves: {
    back: 'M118 196C100 110 142 56 204 56C264 56 300 112 282 196C300 232 284 262 296 292C270 322 246 314 236 292H164C152 316 126 320 106 290C120 262 102 230 118 196Z',
    front:
      'M133 184C128 116 160 82 208 82C246 84 270 118 267 184C262 150 246 124 218 106C202 134 158 142 133 184Z',
  },
  long: {
    back: 'M120 190C112 100 150 58 200 58C250 58 288 100 280 190L286 326C262 338 246 334 238 318H162C154 334 138 338 114 326Z',
    front:
      'M133 186C132 118 160 84 200 82C240 84 268 118 267 186C260 146 234 122 200 100C166 122 140 146 133 186Z',
  },
  bob: {
    back: 'M118 200C106 104 150 60 200 60C250 60 294 104 282 200C284 232 282 252 270 266H130C118 252 116 232 118 200Z',
    front:
      'M129 214C118 112 156 68 206 68C254 68 282 112 271 214C268 172 260 142 242 124C210 134 176 126 160 110C146 138 134 172 129 214Z',
  },
  bun: {
    back: 'M200 22a36 34 0 1 1-.1 0Z',
    front:
      'M131 178C124 106 154 70 200 70C246 70 276 106 269 178C262 142 240 116 200 108C160 116 138 142 131 178Z',
  },
  curls: {
    back: 'M200 40C232 26 262 44 270 70C298 76 310 108 298 134C314 160 302 192 280 204C270 222 252 224 240 216H160C148 224 130 222 120 204C98 192 86 160 102 134C90 108 102 76 130 70C138 44 168 26 200 40Z',
    front:
      'M134 170C122 130 150 92 176 96C190 78 220 80 230 96C256 98 276 134 266 170C262 148 252 132 238 128C226 136 210 134 200 124C188 136 172 136 162 128C148 134 138 148 134 170Z',
  },
  bald: { back: '', front: '' },
} satisfies Record<string, { back: string; front: string }>;

/** The appearance of a person. Missing values are chosen at random. */
export interface Looks {
  /** From 0, the lightest, to 5. */
  skin?: number;
  /**
   * `bald` is never picked at random.
   */
  cut?: keyof typeof cuts;
  hair?: keyof typeof hairColours;
  /**
   * Anything but a hex colour of six digits turns into grey, because the value ends up in the
   * markup.
   */
  clothes?: string;
  /**
   * Unlike the values above, a missing beard or missing glasses are not drawn by chance but simply
   * left out.
   */
  beard?: boolean;
  glasses?: boolean;
}

/**
 * Also the width and height that `drawPicture` reports. The shapes below use fixed coordinates for
 * this size, so changing the number alone would not scale them.
 */
export const portraitSize = 400;

/** Draws a face. The same seed of `random` gives the same face. */
export function drawPortrait(random: Random, looks: Looks = {}): string {
  // The random index runs from 0 to 5. A given number without an entry, such as 7, falls back to
  // the lightest skin.
  const skin = skins[looks.skin ?? Math.floor(random.between(0, skins.length))] ?? skins[0];
  const hair =
    hairColours[
      looks.hair ?? random.pick(['black', 'brown', 'chestnut', 'blond', 'grey'] as const)
    ];
  const cut =
    cuts[
      looks.cut ??
        random.pick(['short', 'cropped', 'waves', 'long', 'bob', 'bun', 'curls'] as const)
    ];
  const clothes = safeColour(looks.clothes ?? random.pick(clothesColours));
  // This is drawn even when all looks are given, so two ids with the same looks can still differ
  // in their backdrop.
  const backdrop = random.pick(backdrops);
  // Used for the ears, the neck and the shaded side of the face. For the lightest skin, `#f6d3bd`,
  // the result is `#dbaf9a`.
  const shade = mix(skin, '#7a2f1e', 0.22);
  const line = mix(skin, '#2a1410', 0.62);
  const ink = '#2b2226';
  // A little skin colour sets the beard apart from the hair.
  const beard = mix(hair, skin, 0.12);

  // The order matters: the back hair lies behind the clothes and the head, the front hair covers
  // the forehead, and the glasses come last. The skin, the side shadow and the beard are larger
  // than the head and rely on the `face` clip for their outline. The scale of 1.15 with a shift of
  // -30 keeps x 200 in the centre. The backdrop extends 400 beyond each edge.
  return `<defs>
    <radialGradient id="backdrop" cx="0.5" cy="0.35" r="0.8"><stop offset="0" stop-color="${mix(backdrop, '#ffffff', 0.45)}"/><stop offset="1" stop-color="${backdrop}"/></radialGradient>
    <clipPath id="face"><path d="M137 168C137 112 164 88 200 88S263 112 263 168C263 226 234 268 200 268S137 226 137 168Z"/></clipPath>
  </defs>
  <rect x="-400" y="-400" width="1200" height="1200" fill="url(#backdrop)"/>
  <g transform="translate(-30 -4) scale(1.15)">
  <path d="${cut.back}" fill="${mix(hair, '#000000', 0.14)}"/>
  <path d="M14 820C16 350 66 312 156 286H244C334 312 384 350 386 820Z" fill="${clothes}"/>
  <path d="M166 232H234V282C234 322 166 322 166 282Z" fill="${shade}"/>
  <path d="M152 287C160 340 240 340 248 287L263 291C252 362 148 362 137 291Z" fill="${mix(clothes, '#ffffff', 0.24)}"/>
  <g fill="${shade}"><ellipse cx="136" cy="184" rx="13" ry="19"/><ellipse cx="264" cy="184" rx="13" ry="19"/></g>
  <g clip-path="url(#face)">
    <rect x="130" y="80" width="140" height="200" fill="${skin}"/>
    <path d="M200 80H280V280H190C236 250 246 180 232 80Z" fill="${shade}" opacity="0.22"/>
    <g fill="#e0604f" opacity="0.14"><circle cx="160" cy="212" r="17"/><circle cx="240" cy="212" r="17"/></g>
    ${looks.beard ? `<path d="M130 190C146 222 160 216 178 213C192 207 208 207 222 213C240 216 254 222 270 190V290H130Z" fill="${beard}"/>` : ''}
  </g>
  <g fill="${ink}"><ellipse cx="173" cy="182" rx="5.5" ry="7"/><ellipse cx="227" cy="182" rx="5.5" ry="7"/></g>
  <g fill="#ffffff"><circle cx="175" cy="179.5" r="1.8"/><circle cx="229" cy="179.5" r="1.8"/></g>
  <g fill="none" stroke-linecap="round">
    <path d="M160 164Q173 155 186 162M214 162Q227 155 240 164" stroke="${mix(hair, ink, 0.35)}" stroke-width="5"/>
    <path d="M201 186Q194 207 203 208" stroke="${line}" stroke-width="3.5" opacity="0.6"/>
  </g>
  <path d="M177 227Q200 234 223 227Q217 249 200 249T177 227Z" fill="#8c3434"/><path d="M181 229Q200 235 219 229L216 234Q200 239 184 234Z" fill="#ffffff"/>
  <path d="${cut.front}" fill="${hair}"/>
  ${looks.glasses ? `<g fill="#ffffff" fill-opacity="0.14" stroke="${ink}" stroke-width="4"><rect x="151" y="166" width="42" height="34" rx="14"/><rect x="207" y="166" width="42" height="34" rx="14"/><path d="M193 180Q200 175 207 180M151 180L138 176M249 180L262 176" fill="none"/></g>` : ''}
  </g>`;
}
