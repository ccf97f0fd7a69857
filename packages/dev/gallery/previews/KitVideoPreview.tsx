import { useVideoPlayer, VideoView } from 'expo-video';

import { KitColors } from '~/kit/tokens';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { samples, unset } from '../samples';

const propList: PropsList = [
  { name: 'player', default: '(required)', description: 'Plays the video; from useVideoPlayer.' },
  { name: 'contentFit', default: 'contain', description: 'How the picture fills its place.' },
  { name: 'nativeControls', default: 'true', description: 'Shows the system’s own controls.' },
  { name: 'style', default: unset, description: 'Place and size of the view.' },
];

export const KitVideoPreview = () => (
  <Preview propList={propList}>
    <VideoView
      player={useVideoPlayer(samples.video)}
      contentFit="contain"
      style={{ width: 400, height: 300, maxWidth: '100%', backgroundColor: KitColors.N1000 }}
    />
  </Preview>
);
