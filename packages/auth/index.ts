/**
 * What hosts outside this repository import. Nothing in `packages/` imports it: there, everything
 * comes from its own file.
 */
import '~/kit/i18n';

export {
  getAuthorizedProvider,
  isUrlAuthorizedForContentDomain,
  isUrlAuthorizedForProviders,
  isUrlAuthorizedForQuenterraDomains,
} from '~/service/tokenHosts';

export { Auth } from '~/nativeShell/Auth';
export * from './authConstants';
export { AuthModal } from './AuthModal';
export { AuthNavigator } from './AuthNavigator';
export { AuthRedirect } from './AuthRedirect';
export { AuthScreen } from './AuthScreen';
export { AuthService } from './AuthService';
export { fetchAuthProviders, fetchTargetAuthProviders } from './fetchAuthProviders';
export { AuthProviderList } from './screens/AuthProviderList';
