/** What a website imports to show the giving pages. Their paths are in `buildWebRoutes`. */
import '~/kit/i18n';

import type { ComponentType } from 'react';

import { StartLoader } from '~/kit/loader/StartStates';
import { loadWhenStarted } from '~/kit/loadWhenStarted';

/** Most visitors only give, so the other pages load when they open. */
const page = (load: () => Promise<ComponentType>) => loadWhenStarted(load, StartLoader).StartedRoot;

/**
 * Each import sits inside a function, so a page's code is requested when the loader runs and not
 * when this module does. The path must stay a literal, or a bundler can't split the page off.
 */
export const EditAccountScreen = page(
  async () => (await import('./account/EditAccountScreen')).EditAccountScreen,
);
/**
 * Its card form, deletion dialog and both verification forms are static imports of the screen, so
 * they come with it and not one by one when they open.
 */
export const EditPaymentMethodScreen = page(
  async () => (await import('./methods/EditPaymentMethodScreen')).EditPaymentMethodScreen,
);
export const GiftDetailsScreen = page(
  async () => (await import('./account/GiftDetailsScreen')).GiftDetailsScreen,
);
/**
 * The screen is picked out of the module because `page` expects a promise of the component itself.
 */
export const GivingScreen = page(async () => (await import('./account/GivingScreen')).GivingScreen);
export const HistoryScreen = page(
  async () => (await import('./account/HistoryScreen')).HistoryScreen,
);
export const ListPaymentMethodsScreen = page(
  async () => (await import('./methods/ListPaymentMethodsScreen')).ListPaymentMethodsScreen,
);
export const PledgeDetailsScreen = page(
  async () => (await import('./pledges/PledgeDetailsScreen')).PledgeDetailsScreen,
);
export const PledgeListScreen = page(
  async () => (await import('./pledges/PledgeListScreen')).PledgeListScreen,
);
export const PledgeScreen = page(async () => (await import('./pledges/PledgeScreen')).PledgeScreen);
export const PledgeSuccessScreen = page(
  async () => (await import('./pledges/PledgeSuccessScreen')).PledgeSuccessScreen,
);
/**
 * The last page that loads on demand. The screens exported after it are static, so they are part
 * of the entry, and everything they import makes the first load larger.
 */
export const ScheduledScreen = page(
  async () => (await import('./scheduled/ScheduledScreen')).ScheduledScreen,
);
export { GiveSuccessScreen } from './screens/GiveSuccessScreen';
export { MainScreen } from './screens/MainScreen';
export { buildWebRoutes } from './Routes';
export { setEnvValue } from '~/kit/environment';
export { ShellContextProvider, WebShellContextProvider } from '~/kit/ShellContext';
