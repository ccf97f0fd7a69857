import { logError } from '~/kit/crashReporter';
import { wait } from '~/kit/utilities/wait';
import { DEFAULT_PAGE_SIZE } from '~/service/searchDomains';

import { playInCar, searchMedia, sendCarLaunch } from '../carMedia';
import { AndroidAutoBridge } from './AndroidAutoBridge';
import {
  type BrowseTreeItem,
  clientRoots,
  convertMediaItemsToBrowseTreeItems,
  fetchBrowseTreeItems,
  getDefaultChildren,
  PARENT_MEDIA_ID,
} from './browseTree';

interface TaskArguments {
  appKey?: string;
  rootAppKey?: string;
  /** "fetch_children", "reload", "search", "on_play_from_media_id" or "on_play_from_search". */
  taskType?: string;
  parentMediaId?: string;
  mediaId?: string;
  query?: string;
}

type Command = Required<TaskArguments>;

const searchKey = '__SEARCH__';

/**
 * The last children of each node and the last search result. A car names only the id of the item that
 * it wants to play.
 */
const browseTreeCache = new Map<string, BrowseTreeItem[]>();

/** The nodes with fixed ids. Only these reload. */
const reloadable: string[] = [
  ...clientRoots,
  PARENT_MEDIA_ID.ROOT_ID_RECENTLY_PLAYED,
  PARENT_MEDIA_ID.RECENTLY_ADDED,
  PARENT_MEDIA_ID.BROWSE,
];

const toAndroid = (items: BrowseTreeItem[]) =>
  items.map(({ androidMediaItem }) => androidMediaItem);

async function showChildren(parentMediaId: string, children: BrowseTreeItem[]) {
  browseTreeCache.set(parentMediaId, children);
  await AndroidAutoBridge!.setBrowseTreeChildren(parentMediaId, toAndroid(children));
}

const retryMs = 10_000;
/** For five minutes, in which most drivers have left the garage. */
const maxRetries = 30;

/** The last command for each node. Older ones no longer retry. */
const lastCommands = new Map<string, Command>();

/** Answers at once. Without a connection, the car keeps its list until the new one comes. */
async function fetchChildren(command: Command) {
  const { appKey, rootAppKey, parentMediaId } = command;
  lastCommands.set(parentMediaId, command);
  if (clientRoots.includes(parentMediaId)) await AndroidAutoBridge!.setErrorMessage(-1);
  if (parentMediaId === PARENT_MEDIA_ID.ROOT_ID_ANDROID_AUTO) {
    void sendCarLaunch('android_auto', appKey, rootAppKey);
  }
  let loaded = await fetchBrowseTreeItems(appKey, parentMediaId);
  const known = browseTreeCache.get(parentMediaId) ?? getDefaultChildren(parentMediaId);
  await showChildren(parentMediaId, loaded ?? known);

  for (let retries = 0; !loaded && retries < maxRetries; retries++) {
    await wait(retryMs);
    if (lastCommands.get(parentMediaId) !== command) return;
    loaded = await fetchBrowseTreeItems(appKey, parentMediaId);
    if (loaded) await showChildren(parentMediaId, loaded);
  }
}

/** Loads the lists with fixed ids again, and forgets the others. Until then, all items can be played. */
async function reload(command: Command) {
  const old = [...browseTreeCache];
  const ids = old.map(([id]) => id).filter(id => reloadable.includes(id));
  await Promise.all(ids.map(parentMediaId => fetchChildren({ ...command, parentMediaId })));
  for (const [id, items] of old) {
    if (!reloadable.includes(id) && browseTreeCache.get(id) === items) browseTreeCache.delete(id);
  }
}

const find = async ({ appKey, query }: Command, size: number) =>
  convertMediaItemsToBrowseTreeItems(await searchMedia(appKey, query, size));

async function search(command: Command) {
  const items = await find(command, DEFAULT_PAGE_SIZE);
  browseTreeCache.set(searchKey, items);
  await AndroidAutoBridge!.setSearchResult(toAndroid(items));
}

async function play(items: BrowseTreeItem[]) {
  const item = items.find(({ listItem }) => listItem.action);
  if (item) await playInCar(item.listItem);
}

const playFromMediaId = ({ mediaId }: Command) =>
  play(
    [...browseTreeCache.values()].flat().filter(item => item.androidMediaItem.mediaId === mediaId),
  );

const playFromSearch = async (command: Command) => play(await find(command, 1));

/** The commands, each with the argument that it needs. */
const commands: Record<string, [keyof TaskArguments, (command: Command) => unknown]> = {
  fetch_children: ['parentMediaId', fetchChildren],
  reload: ['appKey', reload],
  search: ['query', search],
  on_play_from_media_id: ['mediaId', playFromMediaId],
  on_play_from_search: ['query', playFromSearch],
};

/**
 * The background task "AndroidMediaBrowser": answers Android Auto and other media apps, which browse and
 * search the church's media. Never rejects.
 */
export async function AndroidMediaBrowserTask(task: TaskArguments) {
  for (const name of ['appKey', 'rootAppKey'] as const) {
    if (!task[name]) return logError(new Error(`AndroidMediaBrowserTask missing ${name} argument`));
  }
  const [needed, run] = commands[task.taskType ?? ''] ?? [];
  if (!needed || !task[needed]) return;
  try {
    await run!(task as Command);
  } catch (error) {
    const message = error instanceof Error ? error.message : String(error);
    logError(new Error(`AndroidMediaBrowserTask error: ${message}`, { cause: error }));
  }
}
