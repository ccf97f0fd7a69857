/*
 * Builds a small map as SVG markup, so that its colours can follow the theme. draw() fills one
 * template with a palette, and pin() adds the markers. Both run once when the module loads, and
 * the component only picks the finished string. The shapes are laid out for a view box of 320 by
 * 240, which is shown at 280 by 210, the same ratio of 4 to 3.
 */
import { useTranslation } from 'react-i18next';

import { IconCanvas } from '~/kit/icons/IconCanvas';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';

/**
 * The last two digits of the shadow are its opacity: hex 26 is 38 of 255, about 15%. In the dark
 * palette it is 66, or 40%.
 */
const light = {
  land: '#eef1ea',
  park: '#cfe5c6',
  water: '#b9dcf0',
  road: '#ffffff',
  house: '#dfe3da',
  shadow: '#22222226',
};
/**
 * The type demands the same colour names as in the light palette, so a new colour has to be added
 * to both.
 */
const dark: typeof light = {
  land: '#2a2e2b',
  park: '#35503a',
  water: '#2c4b5e',
  road: '#434845',
  house: '#3a3f3b',
  shadow: '#00000066',
};

/** A pin whose point is at (x, y), with a small church in it. */
const pin = (x: number, y: number, size: number, color: string) => `
  <g transform="translate(${x} ${y}) scale(${size})">
    <path fill="${color}" d="M0 0C-4 -12 -20 -20 -20 -36A20 20 0 0 1 20 -36C20 -20 4 -12 0 0Z"/>
    <circle cy="-36" r="14" fill="#ffffff"/>
    <path fill="${color}" d="M-1 -47h2v3h3v2h-3v3l8 6v9h-6v-5a3 3 0 0 0 -6 0v5h-6v-9l8 -6v-3h-3v-2h3z"/>
  </g>`;

/**
 * Later shapes cover earlier ones, so the land comes first and the large pin last. The clip path
 * rounds the corners and cuts off the roads, which run past the edges. The shadow is centred on
 * (164, 150), the point of the large pin, so the two must move together.
 */
const draw = ({ land, park, water, road, house, shadow }: typeof light) => `
  <defs><clipPath id="tour-map"><rect width="320" height="240" rx="28"/></clipPath></defs>
  <g clip-path="url(#tour-map)">
    <rect width="320" height="240" fill="${land}"/>
    <path d="M0 178C70 150 120 214 190 196S280 140 320 150V240H0Z" fill="${water}"/>
    <rect x="28" y="24" width="86" height="62" rx="14" fill="${park}"/>
    <circle cx="262" cy="196" r="34" fill="${park}"/>
    <g fill="${house}">
      <rect x="136" y="28" width="30" height="22" rx="4"/>
      <rect x="222" y="34" width="26" height="26" rx="4"/>
      <rect x="262" y="34" width="36" height="26" rx="4"/>
      <rect x="30" y="116" width="34" height="24" rx="4"/>
      <rect x="226" y="106" width="30" height="22" rx="4"/>
    </g>
    <g fill="none" stroke="${road}" stroke-width="9" stroke-linecap="round">
      <path d="M-10 104C70 92 130 88 330 84"/>
      <path d="M124 -10C122 60 118 120 96 250"/>
      <path d="M196 -10C206 70 204 140 232 250"/>
    </g>
  </g>
  <ellipse cx="164" cy="150" rx="24" ry="7" fill="${shadow}"/>
  ${pin(72, 96, 0.72, '#43a878')}
  ${pin(258, 100, 0.72, '#e0773c')}
  ${pin(164, 150, 1.5, KitColors.brand)}`;

/**
 * The keys have to be the names of the themes, as the component looks up the drawing by them.
 */
const pictures = { light: draw(light), dark: draw(dark) };

/** A map with three churches. */
export function TourPicture() {
  const { t } = useTranslation('search');
  const { theme = 'light' } = useThemeContext();
  const drawing = { viewBox: '0 0 320 240', shapes: pictures[theme] };
  return (
    <IconCanvas drawing={drawing} label={t('tourPicture')} width={280} height={210} color="none" />
  );
}
