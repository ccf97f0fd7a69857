/*
 * Shows the video view with a sample stream in the gallery, beside the list of its props.
 */
import { KitColors } from '~/kit/tokens';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { samples, unset } from '../samples';
import { VideoView } from '../VideoView';

const propList: PropsList = [
  { name: 'source', default: '(required)', description: 'URL of the video.' },
  { name: 'style', default: unset, description: 'Size of the view. The video is never cropped.' },
];

/**
 * The height stays 300 when a narrow parent caps the width, so the box then changes its shape.
 */
export const KitVideoPreview = () => (
  <Preview propList={propList}>
    <VideoView
      source={samples.video}
      style={{ width: 400, height: 300, maxWidth: '100%', backgroundColor: KitColors.N1000 }}
    />
  </Preview>
);
