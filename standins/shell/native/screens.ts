import type { NativeTopBarStyle, PresentationStyle } from '~/kit/ShellAction';

import { onlyRoot } from '../address';
import { createStore } from '../store';
import type { Content } from './content';
import { theme } from './device';
import { emit } from './events';
import { setLarge } from './player';

export interface Screen {
  /** The `componentId` in events for this screen. */
  id: string;
  content: Content;
  /** The root that runs now: "Dev" lets others take its place. */
  root?: string;
  title: string;
  topBarStyle: NativeTopBarStyle;
  hasStatusBar: boolean;
  hasTopBar: boolean;
  /** The content begins at the upper edge of the screen, also when the top bar isn't transparent. */
  isBelowTopBar: boolean;
  hasTabBar: boolean;
  /** False while the root shows an inner screen with its own back button. */
  isAtRoot: boolean;
  /** Its properties before the root changed any. */
  opened: NewScreen;
}

export type NewScreen = Pick<Screen, 'content' | 'title'> & Partial<Screen>;

/** Screens on top of each other, in a tab or in a modal. */
export interface Stack {
  kind: 'tab' | 'modal' | 'kitModal';
  /** The root of the tab. */
  name?: string;
  screens: Screen[];
}

interface Screens {
  tabs: Stack[];
  /** The tab in front. */
  tab: string;
  modals: Stack[];
}

const store = createStore<Screens>({ tabs: [], tab: '', modals: [] });

export const { get: getScreens, subscribe: followScreens, useState: useScreens } = store;

export const frontStack = ({ modals, tab, tabs } = store.get()) =>
  modals.at(-1) ?? tabs.find(({ name }) => name === tab);

/** The screen that the user sees. Calls that change the bars apply to it. */
export const frontScreen = () => frontStack()?.screens.at(-1);

/** The name of the root in that screen. */
export const getFrontRoot = () => frontScreen()?.root;

const rootOf = ({ content }: NewScreen) => ('root' in content ? content.root : undefined);

/** The screen in front, without the modals above it. */
export const primaryScreen = () => frontStack({ ...store.get(), modals: [] })?.screens.at(-1);

/** Whether the shell draws its top bar on a screen. A root that is started alone has none. */
export function showsTopBar({ kind, screens }: Stack, screen = screens.at(-1)!) {
  const isAlone = onlyRoot && kind === 'tab' && screen === screens[0];
  return screen.hasTopBar && screen.topBarStyle !== 'hidden' && kind !== 'kitModal' && !isAlone;
}

export const isModalOpen = () => store.get().modals.length > 0;

export const isOnMainScreen = () => !isModalOpen() && frontStack()?.screens.length === 1;

/** The style of the top bar. Roots in the bar need to know whether it is light or dark. */
export function getTopBarStyle(): NativeTopBarStyle {
  const { topBarStyle = 'default' } = primaryScreen() ?? {};
  return topBarStyle === 'default' ? theme : topBarStyle;
}

/** Changes the open screens, and sends events to the roots if the focus or the top bar changes. */
function show(changes: Partial<Screens>) {
  const look = () => ({ id: frontScreen()?.id, style: getTopBarStyle() });
  const before = look();
  store.set(changes);
  const now = look();
  if (before.id !== now.id) {
    if (before.id) emit('Focus', { componentId: before.id, focused: false });
    if (now.id) emit('Focus', { componentId: now.id, focused: true });
  }
  if (before.style !== now.style) emit('TopBarStyleChanged', { style: now.style });
}

let count = 0;

const makeScreen = (screen: NewScreen): Screen => ({
  id: `screen-${++count}`,
  hasStatusBar: true,
  hasTopBar: true,
  isBelowTopBar: false,
  hasTabBar: true,
  isAtRoot: true,
  root: rootOf(screen),
  ...screen,
  topBarStyle: screen.topBarStyle ?? 'default',
  opened: screen,
});

function changeFrontStack(change: (screens: Screen[]) => Screen[]) {
  const front = frontStack();
  const replace = (stack: Stack) =>
    stack === front ? { ...stack, screens: change(stack.screens) } : stack;
  const { modals, tabs } = store.get();
  show({ modals: modals.map(replace), tabs: tabs.map(replace) });
}

export const changeFrontScreen = (changes: Partial<Screen>) =>
  changeFrontStack(screens => [...screens.slice(0, -1), { ...screens.at(-1)!, ...changes }]);

/** The bars of a screen follow the root that now runs in its view. */
export function replaceRoot(id: string, changes: Partial<Screen>) {
  const replace = (stack: Stack) => ({
    ...stack,
    screens: stack.screens.map(screen =>
      screen.id === id && screen.root !== changes.root ? { ...screen, ...changes } : screen,
    ),
  });
  const { modals, tabs } = store.get();
  show({ modals: modals.map(replace), tabs: tabs.map(replace) });
}

/**
 * Brings a tab to the front. Its root starts when the tab first opens, and keeps running. If the tab is
 * in front already, this returns to its first page.
 */
export function showTab(name: string, firstScreen: NewScreen) {
  const { tab: front, tabs } = store.get();
  const open = tabs.find(tab => tab.name === name);
  if (!open) {
    const screens = [makeScreen(firstScreen)];
    return show({ tab: name, tabs: [...tabs, { kind: 'tab', name, screens }] });
  }
  if (front !== name) return show({ tab: name });
  const [first] = open.screens;
  const screens = [first.root === rootOf(first) ? first : makeScreen(firstScreen)];
  show({ tabs: tabs.map(tab => (tab === open ? { ...tab, screens } : tab)) });
}

export function openScreen(screen: NewScreen, presentation: PresentationStyle = 'default') {
  setLarge(false); // otherwise the player would cover the new screen
  const screens = [makeScreen(screen)];
  if (presentation === 'default') return changeFrontStack(below => [...below, ...screens]);
  // only roots render the card and the close button that a "kitModal" needs
  const kind = 'root' in screen.content ? presentation : 'modal';
  show({ modals: [...store.get().modals, { kind, screens }] });
}

/** Returns to the last open screen of a root, and closes what covers it. False if there is none. */
export function returnTo(root: string): boolean {
  const { modals, tabs } = store.get();
  const holds = ({ screens }: Stack) => screens.some(screen => screen.root === root);
  const uncover = (stack: Stack) => {
    const last = stack.screens.findLastIndex(screen => screen.root === root);
    return { ...stack, screens: stack.screens.slice(0, last + 1) };
  };
  const modal = modals.findLastIndex(holds);
  const tab = tabs.find(holds);
  if (modal >= 0) show({ modals: [...modals.slice(0, modal), uncover(modals[modal])] });
  else if (tab) {
    show({
      modals: [],
      tab: tab.name,
      tabs: tabs.map(stack => (stack === tab ? uncover(tab) : stack)),
    });
  }
  return modal >= 0 || Boolean(tab);
}

export function goBack() {
  changeFrontStack(screens => (screens.length > 1 ? screens.slice(0, -1) : screens));
}

/** Closes the modal in front, or else the last page. From the first page of a tab it leads to "Home". */
export function dismiss() {
  const { modals, tabs } = store.get();
  if (modals.length) show({ modals: modals.slice(0, -1) });
  else if (isOnMainScreen()) show({ tab: tabs[0].name });
  else goBack();
}

/** Opens the screens of an earlier session. */
export function reopen({ tabs, tab, modals }: Screens) {
  const open = (stack: Stack) => ({
    ...stack,
    screens: stack.screens.map(({ opened }) => makeScreen(opened)),
  });
  show({ tabs: tabs.map(open), tab, modals: modals.map(open) });
}

/** Closes all screens, so that the app can restart. */
export const closeAll = () => show({ tabs: [], tab: '', modals: [] });
