export const DEFAULT_PAGE_SIZE = 15;

/** An app's media, with their speakers and topics. */
export const DOMAIN_LIBRARY = 'library';
/** The member apps of a container app. */
export const DOMAIN_APPS = 'apps';
/** An app's groups. */
export const DOMAIN_GROUPS = 'groups';
/** The people of an organisation. */
export const DOMAIN_PEOPLE = 'people';
