/**
 * The exports for hosts outside this repository. Importing this file also sets up the translations.
 * Code in `packages/` doesn't import it, but each module by its own path.
 */
import '~/kit/i18n';

export { SOURCE_TYPES, SourceContextProvider } from '~/auth/SourceContext';
export { setEnvValue } from '~/kit/environment';
export { ShellContextProvider } from '~/kit/ShellContext';
export { formatPhoneNumber } from '~/kit/utilities/formatPhoneNumber';
export { fetchMediaPlays } from '~/media/fetchMediaPlays';

export { ButtonTouchable } from '~/kit/touch/ButtonTouchable';
export { TextBlock } from './components/TextBlock/TextBlock';
export { BlockPage } from './page/BlockPage';
export { BlockPageNested } from './page/BlockPageNested';
export { BlockPageWrapper } from './page/BlockPageWrapper';
