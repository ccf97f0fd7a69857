import apps from '../../services/fixtures/apps.json';

/**
 * The web app of the chat. Its paths begin with the app key, as in `/CHURCH/channels`, and perhaps with
 * a revision of the web app: `/rev:abc/CHURCH/channels`.
 */
const [, appKey, page] = /^\/(?:rev:[^/]+\/)?([^/]+)(?:\/([^/]+))?/.exec(location.pathname) ?? [];

/** The church whose chat this page shows. Only the accounts service knows whether it exists. */
export const chatAppKey = page === 'channels' ? appKey : apps.find(({ id }) => id === appKey)?.id;

/** The groups of a church have a root of their own, which also guests can use. */
export const isGroupsPage = page === 'groups';
