/*
 * Carries out the actions that the app sends to the shell. `dispatchAction` picks a function, a
 * root or a plain note by the action's `handler`, and what it picks mostly ends in `open`, which
 * shows a screen. The active app's key and the tokens live in the shared `app` object: `openRoot`
 * falls back on that key, `openApp` replaces it, and signing out empties the tokens.
 */
import type { ShellAction } from '~/kit/ShellAction';

import { app, launchProps } from './app';
import { download, listDownloads } from './downloads';
import { emit } from './events';
import { play } from './player';
import { isRegistered } from './roots';
import { type NewScreen, open } from './screens';
import { restart } from './tabs';

/** The roots that show what an action asks for. They get the action's fields as launch properties. */
const rootFor: Record<string, string> = {
  auth: 'Auth',
  blockPage: 'BlockPage',
  chat: 'Chat',
  eventDetail: 'Events',
  groups: 'Groups',
  list: 'List',
  mediaList: 'List',
  nativeShell: 'NativeShell',
  schedule: 'Schedule',
  search: 'Search',
};

/** Roots that draw a top bar of their own, so that the shell's stays away. */
const withOwnTopBar = ['Auth', 'Chat', 'Groups', 'List', 'NativeShell', 'Schedule', 'Search'];

/** Screens of the shell's own, which say what was asked of them. */
const titleFor: Record<string, string> = {
  debug: 'Debug',
  forms: 'Form',
  note: 'Notes',
  settings: 'Settings',
};

const handlers: Record<string, (action: ShellAction) => unknown> = {
  app: openApp,
  appUser: changeUser,
  audio: play,
  video: play,
  mediaDownloads: () => openNote('Your downloads', 'Downloads', listDownloads()),
  // Commands other than `download` do nothing here.
  playlist: ({ command, url }) => command === 'download' && url && download(url),
  internalBrowser: ({ url }) => browse(url),
  externalBrowser: ({ url }) => browse(url, 'external'),
  browser: ({ contentUrl, style, url }) => browse(contentUrl ?? url, style),
};

/**
 * The tables are tried in order: handlers, roots, titles. `mediaList` is in the second, so it
 * opens the root `List`. An action without a handler counts as an empty name and ends in the last
 * note.
 */
export function dispatchAction(action: ShellAction) {
  const { handler = '' } = action;
  if (handlers[handler]) return handlers[handler](action);
  if (rootFor[handler]) return openRoot(rootFor[handler], action);
  if (titleFor[handler])
    return openNote('The shell was asked for this:', titleFor[handler], action);
  openNote(`The shell knows no action “${handler}”.`, 'Unknown action', action);
}

export function openRoot(root: string, action: ShellAction) {
  const { appKey, appkey, presentationStyle, topBarStyle } = action;
  // Later entries win: the action's fields replace launch properties of the same name. `appKey`
  // comes last, so that a root gets it in this spelling even if the action says `appkey`.
  const props = { ...launchProps(), ...action, appKey: appKey ?? appkey ?? app.activeKey };
  // A root that isn't registered can't draw a bar, so it gets the shell's even if it is in the
  // list. `Events` isn't in the list and keeps the shell's bar too.
  const hasTopBar = !isRegistered(root) || !withOwnTopBar.includes(root);
  const screen: NewScreen = { title: root, content: { root, props }, hasTopBar };
  if (topBarStyle) screen.topBarStyle = topBarStyle;
  open(screen, presentationStyle);
}

const openNote = (note: string, title: string, details: Record<string, unknown>) =>
  open({ title, content: { note, details } });

function browse(url = '', style?: string) {
  // `URL.parse` returns null for text that is no absolute URL. The protocol is then undefined, and
  // the note below appears, as it does for `mailto:` links.
  const { protocol, hostname } = URL.parse(url) ?? {};
  if (protocol !== 'https:' && protocol !== 'http:') {
    return openNote('Only web addresses open in a browser.', 'Browser', { url });
  }
  if (style === 'external') window.open(url, '_blank', 'noopener');
  else open({ title: hostname!, content: { url } }, 'modal');
}

/**
 * `appkey` wins over `appKey` here, the other way round than in `openRoot`. With neither, the
 * active app restarts.
 */
function openApp({ appKey, appkey = appKey }: ShellAction) {
  if (appkey) app.activeKey = appkey;
  restart();
}

/** Signing in and out as the shell does it, so far without asking who the user is. */
function changeUser(action: ShellAction) {
  if (action.command !== 'logOut')
    return openNote('The shell was asked for this:', 'Account', action);
  // The tokens go before the event, so that a listener that asks for one at once doesn't get the
  // old one.
  app.accessTokens = {};
  app.refreshToken = '';
  emit('AuthorizationChanged', { appKey: app.activeKey });
}
