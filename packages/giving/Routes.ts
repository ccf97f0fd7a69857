/** The paths of the giving pages below a church. Without an id, a function returns a pattern. */
export const Routes = {
  main: 'give',
  giveSuccess: 'give/success',
  editAccount: 'account/profile',
  accountGiving: 'account',
  giftDetails: (id = ':id') => `account/giving/${id}`,
  giftHistory: 'account/giving/history',
  scheduledHistory: 'account/giving/scheduled',
  listPaymentMethods: 'account/giving/payment-methods',
  editPaymentMethod: (id = ':id') => `account/giving/payment-methods/${id}`,
  givePledge: (id = ':id') => `give/c/${id}`,
  // the native shell opens these three by their paths, which begin with a slash
  pledges: '/account/giving/pledges',
  pledgeDetails: (id = ':id') => `/account/giving/pledges/${id}`,
  pledgeSuccess: '/give/c/success',
};

/**
 * The paths of the giving pages in the web app. `basePath` is the church's part of the path, such
 * as "grace", or "-" and the app key.
 */
export function buildWebRoutes(basePath: string, isKiosk = false): typeof Routes {
  const absolute = (path: string) => `/${basePath}/${path.replace(/^\//, '')}`;
  const mode = isKiosk ? '?mode=kiosk' : '';
  const routes = Object.entries(Routes).map(([name, route]) => [
    name,
    typeof route === 'string' ? absolute(route) : (id?: string) => absolute(route(id)),
  ]);
  const all: typeof Routes = Object.fromEntries(routes);
  return { ...all, main: all.main + mode, giveSuccess: all.giveSuccess + mode };
}
