import type { App } from '../accounts.ts';
import { Refusal } from '../http/refusal.ts';
import type { Answer, Service } from '../http/service.ts';
import { drawAppIcon, logoSize } from './logo.ts';
import { drawPicture, type Picture } from './pictures.ts';

const largestSide = 5000;

/**
 * Draws every picture as SVG at exactly the size asked for. Browsers go by the
 * content type, whatever ending the address has.
 */
export const images: Service = {
  routes: {
    'GET /images/:rendition.:ending': ({ params, query, data }) => {
      const id = query.get('id');
      if (!id) throw new Refusal(400, 'The address needs the id of an image.');
      const picture = drawPicture(data, id);
      const width = readSide(query.get('w'), picture.width);
      // without a height the picture keeps its proportions
      const height = readSide(query.get('h'), Math.round((width * picture.height) / picture.width));

      switch (params.rendition) {
        case 'blur':
          return svgAnswer({ ...picture, svg: blurred(picture) }, width, height);
        case 'fit-white':
          return svgAnswer({ ...picture, svg: whitened(picture), fit: 'meet' }, width, height);
        case 'image':
        case 'meta':
          return svgAnswer(picture, width, height);
        default:
          throw new Refusal(404, `There is no rendition "${params.rendition}".`);
      }
    },

    'GET /images/images/cdn/:key/:width/:height/ios/circle.png': ({ params, data }) => {
      const app = data.find<App>('apps', params.key);
      const svg = drawAppIcon(app._embedded.branding.brand_color_hex);
      const icon: Picture = { svg, width: logoSize, height: logoSize, fit: 'meet' };
      return svgAnswer(icon, readSide(params.width, logoSize), readSide(params.height, logoSize));
    },
  },
};

function readSide(text: string | null, usual: number): number {
  const side = Number(text ?? usual);
  if (Number.isInteger(side) && side > 0 && side <= largestSide) return side;
  throw new Refusal(400, `The width and height must be whole numbers from 1 to ${largestSide}.`);
}

function svgAnswer(
  { svg, width, height, fit }: Picture,
  toWidth: number,
  toHeight: number,
): Answer {
  return {
    headers: { 'content-type': 'image/svg+xml' },
    body: `<svg xmlns="http://www.w3.org/2000/svg" width="${toWidth}" height="${toHeight}" viewBox="0 0 ${width} ${height}" preserveAspectRatio="xMidYMid ${fit}">${svg}</svg>`,
  };
}

/** Drawn a little larger, for a blur fades at the edges. */
const blurred = ({ svg, width, height }: Picture) =>
  `<filter id="blur"><feGaussianBlur stdDeviation="${width / 32}"/></filter>
  <g transform="translate(${-width / 8} ${-height / 8}) scale(1.25)"><g filter="url(#blur)">${svg}</g></g>`;

const whitened = ({ svg }: Picture) =>
  `<filter id="white"><feColorMatrix values="0 0 0 0 1 0 0 0 0 1 0 0 0 0 1 0 0 0 1 0"/></filter><g filter="url(#white)">${svg}</g>`;
