/** What a website imports to show the giving pages. Their paths are in `buildWebRoutes`. */
import '~/kit/i18n';

export { buildWebRoutes } from './Routes';
export { GiveSuccessScreen } from './screens/GiveSuccessScreen';
export { MainScreen } from './screens/MainScreen';
export { setEnvValue } from '~/kit/environment';
export { ShellContextProvider, WebShellContextProvider } from '~/kit/ShellContext';
