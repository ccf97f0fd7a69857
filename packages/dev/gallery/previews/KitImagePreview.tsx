/*
 * Shows one sample picture in a square of 300 by 300 points, with the default way of fitting it.
 */
import { ImageServiceType } from '~/kit/constants';
import { KitImage } from '~/kit/KitComponents';
import { parseImageUrl } from '~/kit/utilities/images';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { samples, unset } from '../samples';

const propList: PropsList = [
  { name: 'source', default: '(required)', description: 'The picture: uri, width and height.' },
  { name: 'style', default: unset, description: 'For the picture and the view around it.' },
  { name: 'animatedStyle', default: unset, description: 'For the view around the picture alone.' },
  { name: 'resizeMode', default: 'cover', description: 'How the picture fits into its view.' },
  { name: 'fallback', default: 'false', description: 'Uses React Native’s own image view.' },
  { name: 'onLoad', default: unset, description: 'Called when the picture has loaded.' },
  { name: 'onError', default: unset, description: 'Called when it failed to load.' },
  { name: 'onLoadEnd', default: unset, description: 'Called after onLoad or onError.' },
];

/**
 * parseImageUrl is asked for the same 300 by 300 that the style sets, so change both together. The
 * style has to give a size because the source holds just a uri, and React Native does not size a
 * remote picture by itself. With the default `cover`, a picture wider than the square fills it and
 * loses its sides.
 */
export const KitImagePreview = () => (
  <Preview propList={propList}>
    <KitImage
      source={{ uri: parseImageUrl(samples.landscape, 300, 300, ImageServiceType.ImageJpeg) }}
      style={{ width: 300, height: 300 }}
    />
  </Preview>
);
