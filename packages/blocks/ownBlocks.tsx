import { KitInput } from '~/kit/KitComponents';

import { registerBlock } from './blockTypes';
import { CopyrightLogoBlock } from './components/CopyrightLogoBlock';

// What is heavy (animations, HTML, players) loads when a page first shows it.

registerBlock('copyrightLogo', CopyrightLogoBlock);
registerBlock('input', KitInput);
