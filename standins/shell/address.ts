/** What the page's address asks for. */

const query = new URLSearchParams(location.search);

export type Host = 'ios' | 'android' | 'web';

const isHost = (name: string | null): name is Host =>
  name === 'ios' || name === 'android' || name === 'web';

const device = query.get('device');

/** The host this page plays. Without one it is the bench. */
export const host = isHost(device) ? device : undefined;

export const isDark = query.get('theme') === 'dark';

/** The one root that fills the window, or nothing for the whole phone. */
export const onlyRoot = query.get('root') ?? undefined;

/** The launch properties of that root, as the JSON text that the address holds. */
export const onlyRootProps = query.get('props') || '{}';
