import { registerBlock } from './blockTypes';
import { ActionRowBlock } from './components/ActionRowBlock';
import { AvatarBlock } from './components/AvatarBlock';
import { AvatarRowBlock } from './components/AvatarRowBlock';
import { ButtonBlock } from './components/ButtonBlock';
import { CircleButtonRowBlock } from './components/CircleButtonRowBlock/CircleButtonRowBlock';
import { ContinuePlayingBlock } from './components/ContinuePlayingBlock';
import { CopyrightLogoBlock } from './components/CopyrightLogoBlock';
import { ErrorBlock } from './components/ErrorBlock';
import { FrameBlock } from './components/FrameBlock';
import { GivingBlock } from './components/GivingBlock';
import { IconBlock } from './components/IconBlock';
import { IconRowBlock } from './components/IconRowBlock';
import { ImageBlock } from './components/ImageBlock';
import { InputBlock } from './components/InputBlock';
import { ListBlock } from './components/ListBlock/ListBlock';
import { LottieBlock } from './components/LottieBlock';
import { MediaBannerBlock } from './components/MediaBannerBlock/MediaBannerBlock';

// What is heavy (animations, HTML, players) loads when a page first shows it.

registerBlock('actionRow', ActionRowBlock);
registerBlock('avatar', AvatarBlock);
registerBlock('avatarRow', AvatarRowBlock);
registerBlock('button', ButtonBlock);
registerBlock('circleButtonRow', CircleButtonRowBlock);
registerBlock('continuePlaying', ContinuePlayingBlock, 'appKey');
registerBlock('copyrightLogo', CopyrightLogoBlock);
registerBlock('error', ErrorBlock);
registerBlock('frame', FrameBlock);
registerBlock('giving', GivingBlock);
registerBlock('icon', IconBlock);
registerBlock('iconRow', IconRowBlock);
registerBlock('image', ImageBlock);
registerBlock('input', InputBlock);
registerBlock('list', ListBlock);
registerBlock('lottie', LottieBlock);
registerBlock('mediaBanner', MediaBannerBlock, 'authProviderId');
