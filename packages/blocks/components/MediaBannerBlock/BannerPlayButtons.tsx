import { PlayOrResume, type PlayOrResumeProps } from '~/media/PlayOrResume';

import { PosterLayer } from './PosterLayer';

/** The buttons in the middle of a poster that can be played. */
export const BannerPlayButtons = (props: PlayOrResumeProps) => (
  <PosterLayer>
    <PlayOrResume isDark {...props} />
  </PosterLayer>
);
