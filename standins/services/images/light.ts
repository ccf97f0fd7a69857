/** The colours of a landscape at one time of day. */
export interface Light {
  /** The gradient of the sky, from the top to the horizon. */
  sky: [string, string, string];
  sun: string;
  /** The colour of distant land. */
  far: string;
  /** The colour of the foreground. */
  near: string;
  /** The average colour of the whole picture. */
  average: string;
  /** The most saturated colour of the picture. */
  vibrant: string;
  isNight?: boolean;
}

export const lights = {
  dawn: {
    sky: ['#5b7db1', '#e8a89a', '#fde0b0'],
    sun: '#fff3d6',
    far: '#c99a9f',
    near: '#2c3a55',
    average: '#a98c92',
    vibrant: '#e58a6f',
  },
  morning: {
    sky: ['#4f9bc4', '#a9d6de', '#fbf0d0'],
    sun: '#fffbe6',
    far: '#9cc3c0',
    near: '#1f4f4a',
    average: '#83aca9',
    vibrant: '#2f8f8b',
  },
  golden: {
    sky: ['#d9774a', '#f3b063', '#fde9b5'],
    sun: '#fff6d8',
    far: '#dd9c6b',
    near: '#5a2e2a',
    average: '#c98a5c',
    vibrant: '#e2803d',
  },
  dusk: {
    sky: ['#2e2a5e', '#8d5a94', '#f5a38a'],
    sun: '#ffe1c2',
    far: '#9a6a97',
    near: '#1d1b3c',
    average: '#6b5080',
    vibrant: '#c0628f',
  },
  night: {
    sky: ['#0d1633', '#1f3561', '#4c6f98'],
    sun: '#f4f1de',
    far: '#3c5a83',
    near: '#0a1226',
    average: '#27395c',
    vibrant: '#3f6fb0',
    isNight: true,
  },
  winter: {
    sky: ['#8fa9c4', '#c9d5e0', '#f6ead9'],
    sun: '#fffdf5',
    far: '#b9c7d4',
    near: '#3d5064',
    average: '#a3b3c2',
    vibrant: '#6d8fb3',
  },
} satisfies Record<string, Light>;

export type LightName = keyof typeof lights;

/** Mixes two colours. `share` is the part of the second one, from 0 to 1. */
export function mix(from: string, to: string, share: number): string {
  const channels = [1, 3, 5].map(start => {
    const [a, b] = [from, to].map(colour => Number.parseInt(colour.slice(start, start + 2), 16));
    return Math.round(a + (b - a) * share)
      .toString(16)
      .padStart(2, '0');
  });
  return `#${channels.join('')}`;
}

/** Colours come from data that tests can change. Anything but a hex colour could inject markup. */
export const safeColour = (text: string) => (/^#[\da-f]{6}$/i.test(text) ? text : '#808080');
