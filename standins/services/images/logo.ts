import { mix, safeColour } from './light.ts';

export const logoSize = 100;

/** The logo of all churches: a small chapel with an open door. */
export function drawLogo(colour: string): string {
  return `<g fill="none" stroke="${safeColour(colour)}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round">
    <path d="M15 57L50 31L85 57M26 57V88H40V75a10 10 0 0 1 20 0V88H74V57M50 31V8M41 16H59"/></g>`;
}

/** The white logo on the app's brand colour, as an icon for a phone's home screen. */
export function drawAppIcon(brandColour: string): string {
  const colour = safeColour(brandColour);
  return `<defs><linearGradient id="tile" x2="0.4" y2="1"><stop offset="0" stop-color="${mix(colour, '#ffffff', 0.16)}"/><stop offset="1" stop-color="${mix(colour, '#000000', 0.14)}"/></linearGradient></defs>
    <circle cx="50" cy="50" r="50" fill="url(#tile)"/><g transform="translate(23 20) scale(0.54)">${drawLogo('#ffffff')}</g>`;
}
