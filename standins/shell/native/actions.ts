/*
 * Carries out the actions that the app sends to the shell. `dispatchAction` chooses by `handler`,
 * and for some handlers by `command` or `style` too, between a function, one of Keld's roots and a
 * note with the action's fields. Roots, notes and web pages become screens through `openScreen`,
 * except that external links go to a window of the browser. The shared `app` object holds the
 * active key, which fills in where an action names no app, and the tokens, which `logOut` empties.
 */
import type { ShellAction } from '~/kit/ShellAction';

import { app, launchProps } from './app';
import { rootScreen } from './content';
import { download, listDownloads } from './downloads';
import { emit } from './events';
import { play } from './player';
import { openScreen, returnTo } from './screens';
import { signIn } from './signIn';
import { startApp } from './tabs';

/** Actions that open one of Keld's roots. */
const roots: Record<string, string> = {
  appUser: 'Account',
  auth: 'Auth',
  blockPage: 'BlockPage',
  eventDetail: 'Events',
  groups: 'Groups',
  list: 'List',
  mediaList: 'List',
  nativeShell: 'NativeShell',
  schedule: 'Schedule',
  search: 'Search',
};

/** Actions for which a real shell has its own screen. Here, a note shows the action instead. */
const titles: Record<string, string> = {
  debug: 'Debug',
  forms: 'Form',
  note: 'Notes',
  settings: 'Settings',
};

const handlers: Record<string, (action: ShellAction) => unknown> = {
  app: openApp,
  audio: play,
  video: play,
  browser: ({ contentUrl, style, url }) => browse(contentUrl ?? url, style),
  chat: openChat,
  externalBrowser: ({ url }) => browse(url, 'external'),
  internalBrowser: ({ url }) => browse(url),
  mediaDownloads: () => openNote('Downloads', 'Downloads and their states:', listDownloads()),
  playlist: ({ command, url }) => command === 'download' && url && download(url),
};

/**
 * Special cases have to come before the tables. `appUser` with `authenticate` or `logOut` is
 * handled at once, and with another command it opens the root `Account`. Likewise, `list` with the
 * style `notes` gives a note, though `roots` has an entry for `list`.
 */
export function dispatchAction(action: ShellAction) {
  const { command, handler = '' } = action;
  if (handler === 'appUser' && command === 'authenticate') return signIn(action);
  if (handler === 'appUser' && command === 'logOut') return logOut();
  if (handlers[handler]) return handlers[handler](action);
  if (handler === 'list' && action.style === 'notes')
    return openNote('Notes', 'The shell opens the notes of:', action);
  if (roots[handler]) return openRoot(roots[handler], action);
  if (titles[handler])
    return openNote(titles[handler], 'The shell has received this action:', action);
  return openNote('Unknown action', `The shell knows no action “${handler}”.`, action);
}

/** Opens a root with the fields of an action as its launch properties. */
export function openRoot(root: string, action: ShellAction) {
  // The defaults form a chain: `appKey`, else `appkey`, else the active app. With `appkey: 'A'`
  // alone, both are `A`. The result is spread last below, so it also replaces an `appKey` among
  // the launch properties.
  const { appkey = app.activeKey, appKey = appkey, presentationStyle, topBarStyle } = action;
  const screen = rootScreen(root, { ...launchProps(), ...action, appKey });
  const title = root === 'BlockPage' ? '' : screen.title; // the page brings its own
  openScreen({ ...screen, title, topBarStyle }, presentationStyle);
}

/** There is one chat: an open one gets the command. */
function openChat(action: ShellAction) {
  // A new chat gets the whole action as launch properties, with the command among them. A chat
  // that is already open has had its launch properties, so the command reaches it as an event.
  // Without a command, returning to the chat is enough.
  const { moduleCommand } = action;
  if (!returnTo('Chat')) openRoot('Chat', action);
  else if (moduleCommand) emit('ModuleCommand', { moduleCommand });
}

const openNote = (title: string, note: string, details: Record<string, unknown>) =>
  openScreen({ title, content: { note, details } });

function browse(url = '', style?: string) {
  // Text that is no absolute URL parses to null. The empty protocol then fails the check below,
  // and a note opens instead of a page.
  const { protocol = '', hostname = '' } = URL.parse(url) ?? {};
  if (!['https:', 'http:'].includes(protocol)) {
    openNote('Browser', 'Only web addresses open in a browser.', { url });
  } else if (style === 'external') window.open(url, '_blank', 'noopener');
  else openScreen({ title: hostname, content: { url } }, 'modal');
}

/**
 * `appkey` wins over `appKey` here, unlike in `openRoot`: with `appkey: 'A'` and `appKey: 'B'`,
 * app `A` starts. With neither, the active app starts again.
 */
function openApp({ appKey = app.activeKey, appkey = appKey }: ShellAction) {
  app.activeKey = appkey;
  startApp();
}

/**
 * The tokens are emptied before the event, so that its listeners find the user already signed out.
 */
function logOut() {
  app.accessTokens = {};
  app.refreshToken = '';
  emit('AuthorizationChanged', { appKey: app.activeKey });
}
