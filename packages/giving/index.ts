/** What a website imports to show the giving pages. Their paths are in `buildWebRoutes`. */
import '~/kit/i18n';

export { EditAccountScreen } from './account/EditAccountScreen';
export { GiftDetailsScreen } from './account/GiftDetailsScreen';
export { GivingScreen } from './account/GivingScreen';
export { HistoryScreen } from './account/HistoryScreen';
export { EditPaymentMethodScreen } from './methods/EditPaymentMethodScreen';
export { ListPaymentMethodsScreen } from './methods/ListPaymentMethodsScreen';
export { PledgeDetailsScreen } from './pledges/PledgeDetailsScreen';
export { PledgeListScreen } from './pledges/PledgeListScreen';
export { PledgeScreen } from './pledges/PledgeScreen';
export { PledgeSuccessScreen } from './pledges/PledgeSuccessScreen';
export { buildWebRoutes } from './Routes';
export { ScheduledScreen } from './scheduled/ScheduledScreen';
export { GiveSuccessScreen } from './screens/GiveSuccessScreen';
export { MainScreen } from './screens/MainScreen';
export { setEnvValue } from '~/kit/environment';
export { ShellContextProvider, WebShellContextProvider } from '~/kit/ShellContext';
