import type { Fixtures } from '../fixtures.ts';
import { coloursOf } from './pictures.ts';

/** The address of an image, in which the app fills in the rendition and the size. */
export const imageTemplate = (id: string) =>
  `{origin}/images/{name}.{ext}?id=${encodeURIComponent(id)}&w={width}&h={height}`;

/** The round icon of an app, in which the app fills in the size. */
export const appIconTemplate = (appKey: string) =>
  `{origin}/images/images/cdn/${appKey}/{width}/{height}/ios/circle.png`;

const sizes = { wide: [1920, 1080], banner: [1920, 692], square: [1080, 1080], logo: [512, 512] };

/** An image as resources embed it. */
export function imageResource(data: Fixtures, id: string, type: keyof typeof sizes) {
  const [width, height] = sizes[type];
  const ending = type === 'logo' ? 'png' : 'jpg';
  const { average, vibrant } = coloursOf(data, id);
  return {
    id,
    type,
    width,
    height,
    content_type: ending === 'png' ? 'image/png' : 'image/jpeg',
    average_color_hex: average,
    vibrant_color_hex: vibrant,
    _links: {
      related: {
        href: `{origin}/images/image.${ending}?id=${encodeURIComponent(id)}&w=${width / 2}&h=${height / 2}`,
      },
      dynamic: { href: imageTemplate(id) },
    },
  };
}
