import { registerBlock } from './blockTypes';
import { ContinuePlayingBlock } from './components/ContinuePlayingBlock';
import { CopyrightLogoBlock } from './components/CopyrightLogoBlock';
import { ErrorBlock } from './components/ErrorBlock';
import { FrameBlock } from './components/FrameBlock';
import { InputBlock } from './components/InputBlock';
import { MediaBannerBlock } from './components/MediaBannerBlock/MediaBannerBlock';

// What is heavy (animations, HTML, players) loads when a page first shows it.

registerBlock('continuePlaying', ContinuePlayingBlock, 'appKey');
registerBlock('copyrightLogo', CopyrightLogoBlock);
registerBlock('error', ErrorBlock);
registerBlock('frame', FrameBlock);
registerBlock('input', InputBlock);
registerBlock('mediaBanner', MediaBannerBlock, 'authProviderId');
