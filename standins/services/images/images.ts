/*
 * Answers image requests with SVG drawings, or with the stored bytes if the id belongs to an
 * upload. Routes get a drawing in its own coordinates, may blur or whiten it, and leave the
 * scaling to `svgResponse`. The order of the routes matters: `qr.png` and `icon.png` also fit the
 * pattern `:rendition.:ending`, so they must come before it.
 */
import type { App } from '../accounts.ts';
import { HttpError } from '../http/http-error.ts';
import type { Service, ServiceResponse } from '../http/service.ts';
import { safeColour } from './light.ts';
import { drawAppIcon, logoSize } from './logo.ts';
import { drawPicture, type Picture } from './pictures.ts';
import { drawQrCode } from './qr-code.ts';
import { findUpload } from './uploads.ts';

const maxSize = 5000;

/** The parameter `f` asks for the same pictures as these names. */
const renditionOfFilter: Record<string, string> = { blur: 'blur', white: 'fit-white' };

/**
 * Draws every image as SVG in the requested size. URLs still end in `.jpg` or `.png`: browsers only
 * look at the content type.
 */
export const images: Service = {
  routes: {
    /** A QR code of the address `u`. */
    'GET /images/qr.png': ({ query }) => {
      const address = query.get('u');
      if (!address) throw new HttpError(400, 'The query needs an address.');
      return { headers: { 'content-type': 'image/svg+xml' }, body: drawQrCode(address) };
    },

    /** A logo on a square of one colour. */
    'GET /images/icon.png': ({ query, data }) => {
      const side = parseSize(query.get('s'), logoSize);
      const logo = drawPicture(data, query.get('logo_id') ?? '');
      // The scale is a percentage of the side. With `s=200` and `logo_scale=50`, the logo is 100
      // wide and starts 50 from the edges. Above 100 the offset turns negative, and the logo
      // reaches beyond the square.
      const logoSide = (side * parseSize(query.get('logo_scale'), 100)) / 100;
      const edge = (side - logoSide) / 2;
      // The query gives the colour without `#`. It passes through `safeColour` before it becomes
      // part of the markup.
      const svg = `<path fill="${safeColour(`#${query.get('bg_color')}`)}" d="M0 0h${side}v${side}H0z"/>
        <svg x="${edge}" y="${edge}" width="${logoSide}" height="${logoSide}" viewBox="0 0 ${logo.width} ${logo.height}">${logo.svg}</svg>`;
      const icon: Picture = { svg, width: side, height: side, fit: 'meet' };
      const isBlurred = query.get('f') === 'blur';
      return svgResponse(isBlurred ? { ...icon, svg: blurred(icon) } : icon, side, side);
    },

    'GET /images/:rendition.:ending': ({ params, query, data }) => {
      const id = query.get('id');
      if (!id) throw new HttpError(400, 'The query needs the id of an image.');
      const upload = findUpload(id);
      // Uploads are returned as they are: the rendition, `f` and the size have no effect on them.
      if (upload) return { headers: { 'content-type': upload.type }, body: upload.bytes };
      const picture = drawPicture(data, id);
      // With `w=640` and no `h`, a picture of 1600 by 900 gets the height 360. With `h` alone, the
      // width stays that of the picture.
      const width = parseSize(query.get('w'), picture.width);
      // the default height keeps the aspect ratio
      const height = parseSize(
        query.get('h'),
        Math.round((width * picture.height) / picture.width),
      );

      // A known `f` overrides the name in the path, so `image.png?f=white` is drawn as
      // `fit-white`. An unknown `f` is ignored. The ending plays no part.
      switch (renditionOfFilter[query.get('f') ?? ''] ?? params.rendition) {
        case 'blur':
          // The blur is relative to the picture, not to the requested size: a width of 1600 gives
          // a deviation of 50. Small and large versions therefore look equally blurred.
          return svgResponse({ ...picture, svg: blurred(picture) }, width, height);
        case 'fit-white':
          return svgResponse({ ...picture, svg: whitened(picture), fit: 'meet' }, width, height);
        case 'image':
        case 'meta':
          return svgResponse(picture, width, height);
        default:
          throw new HttpError(404, `There is no rendition "${params.rendition}".`);
      }
    },

    'GET /images/images/cdn/:key/:width/:height/ios/circle.png': ({ params, data }) => {
      const app = data.find<App>('apps', params.key);
      const svg = drawAppIcon(app._embedded.branding.brand_color_hex);
      const icon: Picture = { svg, width: logoSize, height: logoSize, fit: 'meet' };
      return svgResponse(
        icon,
        parseSize(params.width, logoSize),
        parseSize(params.height, logoSize),
      );
    },
  },
};

function parseSize(text: string | null, defaultSize: number): number {
  // `null` means that the parameter is absent, while an empty one counts as 0 and gets a 400. The
  // default is checked too: `w=5000` for a picture twice as high as wide fails unless `h` is
  // given.
  const size = Number(text ?? defaultSize);
  if (Number.isInteger(size) && size > 0 && size <= maxSize) return size;
  throw new HttpError(400, `The width and height must be whole numbers from 1 to ${maxSize}.`);
}

function svgResponse(
  { svg, width, height, fit }: Picture,
  toWidth: number,
  toHeight: number,
): ServiceResponse {
  // The `viewBox` has the picture's own size, and the outer width and height are the requested
  // ones, so the browser does the scaling. `meet` shows the whole picture, with empty margins if
  // the proportions differ.
  return {
    headers: { 'content-type': 'image/svg+xml' },
    body: `<svg xmlns="http://www.w3.org/2000/svg" width="${toWidth}" height="${toHeight}" viewBox="0 0 ${width} ${height}" preserveAspectRatio="xMidYMid ${fit}">${svg}</svg>`,
  };
}

/** Enlarged by a quarter, because the edges of a blurred image are transparent. */
const blurred = ({ svg, width, height }: Picture) =>
  `<filter id="blur"><feGaussianBlur stdDeviation="${width / 32}"/></filter>
  <g transform="translate(${-width / 8} ${-height / 8}) scale(1.25)"><g filter="url(#blur)">${svg}</g></g>`;

/**
 * The first three rows of the matrix ignore the input and set red, green and blue to 1. The fourth
 * keeps the alpha, so a half transparent red turns into a half transparent white.
 */
const whitened = ({ svg }: Picture) =>
  `<filter id="white"><feColorMatrix values="0 0 0 0 1 0 0 0 0 1 0 0 0 0 1 0 0 0 1 0"/></filter><g filter="url(#white)">${svg}</g>`;
