const query = new URLSearchParams(location.search);

const hosts = ['ios', 'android', 'web'] as const;

/** Whether an auth provider has redirected to this page, `/KEY/auth`, after a sign-in on the web. */
export const isSignInReturn = /^\/[^/]+\/auth$/.test(location.pathname);

/** The path to which an auth provider redirects after a sign-in on the phone. */
export const phoneSignInReturn = '/phone/signed-in';

/** Whether this is a page of a church's web app, such as `/grace/give`. */
export const isWebAppPage =
  location.pathname !== '/' && !isSignInReturn && location.pathname !== phoneSignInReturn;

/** The platform that this page simulates. Undefined for the workbench. */
export const host =
  isSignInReturn || isWebAppPage ? 'web' : hosts.find(name => name === query.get('device'));

export const isDark = query.get('theme') === 'dark';

/** The app of the phone: a single church, or "NETWORK" with its campuses. */
export const phoneApp = query.get('app') ?? 'CHURCH';

/** The root that fills the whole window. Undefined for a phone with tabs. */
export const onlyRoot = query.get('root') ?? undefined;

/** The launch properties of that root, as JSON. */
export const onlyRootProps = query.get('props') || '{}';
