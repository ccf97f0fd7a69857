import apps from '../../services/fixtures/apps.json';

/** The first part of a path is a church's own path, or "-" and its app key. "/u" can be before it. */
const [, name] = /^\/(?:u\/)?([^/]+)/.exec(location.pathname) ?? [];

/** The church whose web app this page belongs to. */
export const church: { id: string } | undefined = name?.startsWith('-')
  ? { id: name.slice(1) }
  : apps.find(app => app._embedded['web-app'].custom_path === name);
