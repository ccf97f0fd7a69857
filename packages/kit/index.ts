/**
 * What hosts outside this repository import. Loading it readies the translations. Nothing in
 * `packages/` imports it: there, everything comes from its own file.
 */
import './i18n';

export { shortCommitHash, version } from './appVersion';
export { QUENTERRA_AUTH_PROVIDER_ID } from './authProviders';
export { setEnvValue } from './environment';
export { KitAppUpdatePrompt } from './KitAppUpdatePrompt';
export { LeftNavType } from './navigation/LeftNavButton';
export { NativeTopBarStyle } from './ShellAction';
export { ShellContextProvider, useShellContext, WebShellContextProvider } from './ShellContext';
export { createDeepLink } from './utilities/links';
