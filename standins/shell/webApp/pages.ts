import type { ComponentType } from 'react';

/**
 * The pages of the church's web app, by their path below the church: "give" answers at `/grace/give`,
 * `/u/grace/give` and `/u/-CHURCH/give`. Parts that begin with ":" become route parameters.
 */
export const pages: Record<string, () => Promise<ComponentType<any>>> = {
  account: async () => (await import('~/giving')).GivingScreen,
  'account/giving/:id': async () => (await import('~/giving')).GiftDetailsScreen,
  'account/giving/history': async () => (await import('~/giving')).HistoryScreen,
  'account/giving/payment-methods': async () => (await import('~/giving')).ListPaymentMethodsScreen,
  'account/giving/payment-methods/:id': async () =>
    (await import('~/giving')).EditPaymentMethodScreen,
  'account/giving/pledges': async () => (await import('~/giving')).PledgeListScreen,
  'account/giving/pledges/:id': async () => (await import('~/giving')).PledgeDetailsScreen,
  'account/giving/scheduled': async () => (await import('~/giving')).ScheduledScreen,
  'account/profile': async () => (await import('~/giving')).EditAccountScreen,
  'auth-redirect': async () => (await import('./AuthRedirectPage')).AuthRedirectPage,
  give: async () => (await import('~/giving')).MainScreen,
  'give/c/:id': async () => (await import('~/giving')).PledgeScreen,
  'give/c/success': async () => (await import('~/giving')).PledgeSuccessScreen,
  'give/success': async () => (await import('~/giving')).GiveSuccessScreen,
  'embed/:id': async () => (await import('./EmbedPage')).EmbedPage,
  'live/:mediaItemId': async () => (await import('~/liveChat/LiveChatScreen')).LiveChatScreen,
  'media/d/:id': async () => (await import('~/nativeShell/routes/MediaPages')).MediaItemPage,
  'media/l/:id': async () => (await import('~/nativeShell/routes/MediaPages')).MediaSeriesPage,
};

/** Begins to load the page at the URL. Otherwise it loads only once the web app is there. */
export function preloadPage() {
  const isOpen = (path: string) => `${location.pathname}/`.includes(`/${path.split('/:')[0]}/`);
  const [, load] = Object.entries(pages).find(([path]) => isOpen(path)) ?? [];
  load?.().catch(() => {}); // the web app loads it again
}
