const query = new URLSearchParams(location.search);

const hosts = ['ios', 'android', 'web'] as const;

/** The host that this page plays, or nothing for the bench. */
export const host = hosts.find(name => name === query.get('device'));

export const isDark = query.get('theme') === 'dark';

/** The one root that fills the window, or nothing for the whole phone. */
export const onlyRoot = query.get('root') ?? undefined;

/** The launch properties of that root, as the JSON text that the address holds. */
export const onlyRootProps = query.get('props') || '{}';
