import settings from '#settings';

import { useLoad } from '~/kit/loading/useLoad';

const files = {
  400: 'regular/ProximaNova-Reg-webfont',
  700: 'bold/ProximaNova-Bold-webfont',
  800: 'extra-bold/ProximaNova-ExtraBold-webfont',
};

let fontFaces = '';

/** CSS that contains the fonts of the labels, as far as they have loaded. No label waits for them. */
export const getLabelFonts = () => fontFaces;

export const labelFontFamily =
  '"Proxima-Nova", "Helvetica Neue", Helvetica, Arial, sans-serif, "Apple Color Emoji", "Noto Color Emoji"';

/** Loads the fonts, so that the labels of a kiosk have them also without a connection. */
export const useLabelFonts = () =>
  useLoad(settings.labelFonts && ['label-fonts', settings.labelFonts], loadFonts, {
    isPublic: true,
    retries: true,
  });

async function loadFonts(_read: unknown, host: string) {
  const rules = Object.entries(files).map(async ([weight, file]) => {
    const data = await readAsDataUrl(`${host}/fonts/proxima-nova/${file}.woff2`);
    return `@font-face{font-family:"Proxima-Nova";font-weight:${weight};src:url(${data}) format("woff2")}`;
  });
  fontFaces = (await Promise.all(rules)).join('');
  return true;
}

async function readAsDataUrl(url: string) {
  const response = await fetch(url);
  if (!response.ok) throw new Error(`The font has not loaded: ${response.status}`);
  const blob = await response.blob();
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error!);
    reader.readAsDataURL(blob);
  });
}
