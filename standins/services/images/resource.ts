import type { Fixtures } from '../fixtures.ts';
import { coloursOf } from './pictures.ts';

/** URL template of an image. The app replaces `{name}`, `{ext}`, `{width}` and `{height}`. */
export const imageTemplate = (id: string) =>
  `{origin}/images/{name}.{ext}?id=${encodeURIComponent(id)}&w={width}&h={height}`;

/** URL template of an app's round icon. The app replaces `{width}` and `{height}`. */
export const appIconTemplate = (appKey: string) =>
  `{origin}/images/images/cdn/${appKey}/{width}/{height}/ios/circle.png`;

const sizes = { wide: [1920, 1080], banner: [1920, 692], square: [1080, 1080], logo: [512, 512] };

/** An image, in the form in which other resources embed it. */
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
