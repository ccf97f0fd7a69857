/** The exports for projects outside this repository. Inside it, import from the single files. */
import '~/kit/i18n';

export {
  getAuthorizedProvider,
  isUrlAuthorizedForContentDomain,
  isUrlAuthorizedForProviders,
  isUrlAuthorizedForQuenterraDomains,
} from '~/service/tokenHosts';

export { HEADER_FOOTER_HEIGHT, MIN_MODAL_WIDTH } from '~/kit/overlays/modalSizes';
export { Auth } from '~/nativeShell/Auth';
export { authenticate } from './authenticate';
export * from './authConstants';
export { AuthModal } from './AuthModal';
export { AuthNavigator } from './AuthNavigator';
export { AuthRedirect } from './AuthRedirect';
export { AuthScreen } from './AuthScreen';
export { AuthService } from './AuthService';
export { fetchAuthProviders, fetchTargetAuthProviders } from './fetchAuthProviders';
export { AuthProviderList } from './screens/AuthProviderList';
