/*
 * Plays the car's side of a media browser, with a path of opened nodes and the children received
 * for each. Opening a node starts the task with that node's id, and the task hands the items back
 * through the bridge below. The screen is derived from the last node of the path, so going back
 * only shortens the path.
 */
import type { AndroidAuto, AndroidMediaItem } from '~/cars/androidAuto/AndroidAutoBridge';

import { createStore } from '../../store';
import { app } from '../app';
import { playbackState } from '../player';
import { runTask } from '../roots';
import { notifyWorkbench } from '../workbench';
import { type CarControls, emptyScreen } from './screen';

/** A car with Android Auto. It browses the tree that the task "AndroidMediaBrowser" builds. */

interface Node {
  id: string;
  title: string;
}

/**
 * Recognised by identity in getScreen, so this very object must go on the path, not a copy.
 */
const nowPlaying: Node = { id: 'now-playing', title: '' };
const searchResult = 'search-result';

const store = createStore({
  /** The nodes that the driver has opened. */
  path: [] as Node[],
  /** By the id of their node. */
  children: {} as Record<string, AndroidMediaItem[] | undefined>,
});
store.subscribe(notifyWorkbench);

/**
 * Undefined children show as "Loading...", an empty list as "No items".
 */
const setChildren = (id: string, items?: AndroidMediaItem[]) =>
  store.set({ children: { ...store.get().children, [id]: items } });

export const androidAutoBridge: AndroidAuto = {
  AndroidAutoContentStyle: { List: 1 },
  setBrowseTreeChildren: async (id, items) => setChildren(id, items),
  setSearchResult: async items => setChildren(searchResult, items),
  setErrorMessage: async () => {},
};

const run = (command: Record<string, string>) =>
  void runTask('AndroidMediaBrowser', {
    appKey: app.activeKey,
    rootAppKey: app.rootKey,
    ...command,
  });

/**
 * Children from an earlier visit stay visible until the task replaces them.
 */
function open(node: Node) {
  store.set({ path: [...store.get().path, node] });
  run({ taskType: 'fetch_children', parentMediaId: node.id });
}

const itemsOf = ({ id }: Node) => store.get().children[id];

export const androidAuto: CarControls = {
  plugIn: () => open({ id: '__ROOT_ANDROID_AUTO__', title: 'Keld' }),
  unplug: () => store.set({ path: [], children: {} }),

  getScreen() {
    const { path } = store.get();
    const node = path.at(-1);
    const screen = { ...emptyScreen, canGoBack: path.length > 1 };
    if (!node) return screen;
    if (node === nowPlaying) return { ...screen, isNowPlaying: true };
    const items = itemsOf(node);
    const { isPlaying, savedStateKey } = playbackState();
    return {
      ...screen,
      title: node.title,
      emptyText: items ? 'No items' : 'Loading...',
      items: (items ?? []).map(item => ({
        title: item.title,
        subtitle: item.subtitle,
        image: item.iconUri,
        hasChildren: !item.playable,
        isPlaying: isPlaying && item.mediaUri === savedStateKey,
        progress: item.playbackProgress,
      })),
    };
  },

  press(index) {
    // Needs an open node. The now-playing node has no children, so a press there does nothing.
    const item = itemsOf(store.get().path.at(-1)!)?.[index];
    if (!item) return;
    if (!item.playable) return open({ id: item.mediaId, title: item.title ?? '' });
    run({ taskType: 'on_play_from_media_id', mediaId: item.mediaId });
    // Shows the player at once, without waiting for the task to start playback.
    store.set({ path: [...store.get().path, nowPlaying] });
  },

  back: () => store.set({ path: store.get().path.slice(0, -1) }),
  openTab() {},

  search(query) {
    // A new search replaces the earlier one: root, “a” becomes root, “b”. Its old children are
    // cleared first, or they would appear under the new title.
    const isOther = ({ id }: Node) => id !== searchResult;
    setChildren(searchResult, undefined);
    store.set({
      path: [...store.get().path.filter(isOther), { id: searchResult, title: `“${query}”` }],
    });
    run({ taskType: 'search', query });
  },
};
