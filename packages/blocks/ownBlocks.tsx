import { registerBlock } from './blockTypes';
import { CopyrightLogoBlock } from './components/CopyrightLogoBlock';
import { ErrorBlock } from './components/ErrorBlock';
import { FrameBlock } from './components/FrameBlock';
import { InputBlock } from './components/InputBlock';

// What is heavy (animations, HTML, players) loads when a page first shows it.

registerBlock('copyrightLogo', CopyrightLogoBlock);
registerBlock('error', ErrorBlock);
registerBlock('frame', FrameBlock);
registerBlock('input', InputBlock);
