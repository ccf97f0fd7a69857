/**
 * The exports for projects outside this repository. Importing this file also loads the texts. Code
 * in `packages/` must not use it: import from the file that defines a thing.
 */
import './i18n';

export { AuthScreen } from '~/auth/AuthScreen';
export { AuthProviderList } from '~/auth/screens/AuthProviderList';
export { SOURCE_TYPES, SourceContextProvider } from '~/auth/SourceContext';
export { shortCommitHash, version } from './appVersion';
export { QUENTERRA_AUTH_PROVIDER_ID } from './authProviders';
export { setEnvValue } from './environment';
export { KitAppUpdatePrompt } from './KitAppUpdatePrompt';
export { LeftNavType } from './navigation/LeftNavButton';
export { NativeTopBarStyle } from './ShellAction';
export {
  ShellContext,
  ShellContextProvider,
  useShellContext,
  WebShellAppProvider,
  WebShellContextProvider,
} from './ShellContext';
export type { ShellData, ShellEvent } from './ShellData';
export { createDeepLink } from './utilities/links';
