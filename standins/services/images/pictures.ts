import type { Fixtures } from '../fixtures.ts';
import { canvas } from './land.ts';
import { landscapes } from './landscapes.ts';
import { type Light, type LightName, lights } from './light.ts';
import { drawLogo, logoSize } from './logo.ts';
import { drawPortrait, type Looks, portraitSize } from './portrait.ts';
import { Random } from './random.ts';

/** A record in `fixtures/images.json`. */
type Entry = { id: string } & (
  | { shows: keyof typeof landscapes; light: LightName }
  | { shows: 'portrait'; looks?: Looks }
  | { shows: 'logo'; colour: string }
);

export interface Picture {
  /** SVG elements without the `<svg>` around them. `width` and `height` are their canvas. */
  svg: string;
  width: number;
  height: number;
  /** For other aspect ratios: "slice" crops the picture, "meet" shows all of it with margins. */
  fit: 'slice' | 'meet';
}

/**
 * Finds the description of an image. `still-waters.2` is a variant of `still-waters`. An id that is
 * not in the fixtures gets a random landscape, always the same one for the same id.
 */
function findEntry(data: Fixtures, id: string): Entry {
  const entries = data.list<Entry>('images');
  const [baseId] = id.split('.');
  const entry =
    entries.find(candidate => candidate.id === id) ??
    entries.find(candidate => candidate.id === baseId);
  if (entry) return entry;

  const random = new Random(id);
  return {
    id,
    shows: random.pick(Object.keys(landscapes) as (keyof typeof landscapes)[]),
    light: random.pick(Object.keys(lights) as LightName[]),
  };
}

export function drawPicture(data: Fixtures, id: string): Picture {
  const entry = findEntry(data, id);
  const random = new Random(id);
  switch (entry.shows) {
    case 'portrait':
      return {
        svg: drawPortrait(random, entry.looks),
        width: portraitSize,
        height: portraitSize,
        fit: 'slice',
      };
    case 'logo':
      return { svg: drawLogo(entry.colour), width: logoSize, height: logoSize, fit: 'meet' };
    default:
      return { svg: landscapes[entry.shows](random, lights[entry.light]), ...canvas, fit: 'slice' };
  }
}

/** The colours that the app shows while the picture loads. */
export function coloursOf(data: Fixtures, id: string): Pick<Light, 'average' | 'vibrant'> {
  const entry = findEntry(data, id);
  if (entry.shows === 'portrait') return { average: '#d9c3b0', vibrant: '#b8503d' };
  if (entry.shows === 'logo') return { average: entry.colour, vibrant: entry.colour };
  return lights[entry.light];
}
