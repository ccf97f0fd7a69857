const query = new URLSearchParams(location.search);

const hosts = ['ios', 'android', 'web'] as const;

/** Whether a provider's page led here, to `/KEY/auth`, after somebody signed in on the web. */
export const isSignInReturn = /^\/[^/]+\/auth$/.test(location.pathname);

/** Where a provider's page leads back to when the phone showed it. */
export const phoneSignInReturn = '/phone/signed-in';

/** The host that this page plays, or nothing for the bench. */
export const host = isSignInReturn ? 'web' : hosts.find(name => name === query.get('device'));

export const isDark = query.get('theme') === 'dark';

/** The one root that fills the window, or nothing for the whole phone. */
export const onlyRoot = query.get('root') ?? undefined;

/** The launch properties of that root, as the JSON text that the address holds. */
export const onlyRootProps = query.get('props') || '{}';
