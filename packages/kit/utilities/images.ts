import { useState } from 'react';
import { PixelRatio } from 'react-native';

import { ImageServiceType } from '../constants';
import { getEnvironment } from '../environment';

/** URL template of a picture, for `parseImageUrl`. */
export const createImageUrl = (imageId?: string | number | null) =>
  imageId
    ? `${getEnvironment().imagesHost}/{name}.{ext}?id=${imageId}&w={width}&h={height}`
    : undefined;

const renditions: Record<number, [name: string, extension: string]> = {
  [ImageServiceType.ImageJpeg]: ['image', 'jpg'],
  [ImageServiceType.ImagePng]: ['image', 'png'],
  [ImageServiceType.BlurJpeg]: ['blur', 'jpg'],
  [ImageServiceType.BlurPng]: ['blur', 'png'],
  [ImageServiceType.Metadata]: ['meta', 'jpg'],
  [ImageServiceType.WhitePng]: ['fit-white', 'png'],
};

/** The URL of a picture that is shown with `width` and `height`, in points. */
export function parseImageUrl(
  template: string | null | undefined,
  width: number,
  height: number,
  type?: ImageServiceType,
  name = 'image',
) {
  if (!template) return '';
  const pixels = (points: number) => String(Math.round(points * PixelRatio.get()));
  const [rendition, extension] = renditions[type ?? -1] ?? [name, 'jpg'];
  return template
    .replace('{width}', pixels(width))
    .replace('{height}', pixels(height))
    .replace('{name}', () => rendition)
    .replace('{ext}', extension);
}

/** The URL of the same picture, blurred or all in white. */
export function withImageFilter(address: string, filter: 'blur' | 'white') {
  const [path, query = ''] = address.split('?');
  const others = query.split('&').filter(part => part && !part.startsWith('f='));
  return `${path}?${[...others, `f=${filter}`].join('&')}`;
}

const ratio = (one: number, other: number) => Math.max(one, other) / Math.min(one, other);

/** A size that ignores small changes, so that a picture isn't loaded again for each of them. */
export function useCoalescedSize(width: number, height: number) {
  const [held, setHeld] = useState({
    width: width > 0 ? width : 1,
    height: height > 0 ? height : 1,
  });
  const isOtherSize =
    width > 0 &&
    height > 0 &&
    (ratio(width, held.width) >= 1.5 || ratio(width / height, held.width / held.height) >= 1.01);
  if (isOtherSize) setHeld({ width, height });
  return { coalescedWidth: held.width, coalescedHeight: held.height };
}

export function getImageId(address: string) {
  const [, query] = address.split('?');
  return query
    ?.split('&')
    .find(part => part.startsWith('id='))
    ?.slice(3);
}

export const imageTypeFromContentType = (mimeType?: string) =>
  mimeType === 'image/png' ? ImageServiceType.ImagePng : ImageServiceType.ImageJpeg;
