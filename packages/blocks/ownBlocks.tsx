/*
 * Connects the type names that occur in page data with the components that render them. It exports
 * nothing: importing it runs the `registerBlock` calls, which is its whole effect. Most components
 * are imported right away, while those for "input" and "schedule" sit behind `loadOnUse`. The
 * names are what pages refer to, so they must stay the same even if a component is renamed or
 * moved.
 */
import { loadOnUse } from '~/kit/loadOnUse';

import { registerBlock } from './blockTypes';
import { ActionRowBlock } from './components/ActionRowBlock';
import { AvatarBlock } from './components/AvatarBlock';
import { AvatarRowBlock } from './components/AvatarRowBlock';
import { BrowserBlock } from './components/BrowserBlock/BrowserBlock';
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
import { ListBlock } from './components/ListBlock/ListBlock';
import { LottieBlock } from './components/LottieBlock';
import { MediaBannerBlock } from './components/MediaBannerBlock/MediaBannerBlock';
import { SectionBlock } from './components/SectionBlock';
import { TextBlock } from './components/TextBlock/TextBlock';

// These components load large libraries, such as those for animations and HTML, on first use.

registerBlock('actionRow', ActionRowBlock);
registerBlock('avatar', AvatarBlock);
registerBlock('avatarRow', AvatarRowBlock);
registerBlock('browser', BrowserBlock);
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
// `loadOnUse` is given a function that resolves to an object with a `default`, as a module with a
// default export would. The component is a named export, so it is put under that name here.
registerBlock(
  'input',
  loadOnUse(async () => ({ default: (await import('./components/InputBlock')).InputBlock })),
);
registerBlock('list', ListBlock);
registerBlock('lottie', LottieBlock);
registerBlock('mediaBanner', MediaBannerBlock, 'authProviderId');
// The path is written out inside `import()`, because a bundler can split off only code whose path
// it can see. A normal import of this block at the top would load it with the others again.
registerBlock(
  'schedule',
  loadOnUse(async () => ({
    default: (await import('./components/ScheduleBlock/ScheduleBlock')).ScheduleBlock,
  })),
);
registerBlock('section', SectionBlock);
registerBlock('text', TextBlock);
