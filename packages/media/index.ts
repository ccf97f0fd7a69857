/**
 * The exports for websites that show media pages. Importing this file also sets up the translations.
 * Code in `packages/` doesn't import it, but each module by its own path.
 */
import '~/kit/i18n';

import { setupDebug } from '~/kit/setupDebug';

setupDebug();

export { setEnvValue } from '~/kit/environment';
export { ShellContextProvider, useShellContext } from '~/kit/ShellContext';

export { MediaDetailScreen } from './detail/MediaDetailScreen';
export { MediaDetailEmbedScreen } from './embed/MediaDetailEmbedScreen';
export { MediaErrorLayout } from './layouts/MediaErrorLayout';
export { MediaLoadingLayout } from './layouts/MediaLoadingLayout';
export { MediaSeriesScreen } from './series/MediaSeriesScreen';
