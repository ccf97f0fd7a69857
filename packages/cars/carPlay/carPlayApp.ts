/*
 * Puts an app's recent and browsable media on the car's screen, and acts on what the driver
 * selects there. A list goes to the car empty; `fill` then loads its items, turns them into rows
 * and sends these to the template with the same id. The map `open` ties both directions together:
 * the car reports a selection as a template id and an index, which lead back to the item. Playback
 * events go through the same map to mark the playing row. The function that `startCarPlayApp`
 * returns removes the listeners, cancels the timers and empties the map.
 */
import { ImageServiceType } from '~/kit/constants';
import i18n from '~/kit/i18n';
import { addNativeListener } from '~/kit/nativeEvents';
import { getMediaPlaybackStateInfo } from '~/kit/NativeHelpers';
import type { MediaPlaybackState } from '~/kit/PlatformBridge';
import type { ListItem } from '~/kit/rows/ListItem';
import { parseImageUrl } from '~/kit/utilities/images';
import { buildMediaItemSubtitles } from '~/search/buildMediaItemSubtitle';
import { browseTypes } from '~/search/tags/browseTypes';
import { TAG_TYPES } from '~/service/SearchService';

import {
  fetchBrowseTypes,
  fetchMediaSearchResultsForTag,
  fetchRecentlyAddedMediaItems,
  fetchSavedPlayPositions,
  fetchSearchFacets,
  getProgress,
  playInCar,
  sendCarLaunch,
  toCarListItem,
} from '../carMedia';
import {
  type CarListItem,
  type CarListTemplate,
  type CarPlayKit,
  type CarTemplate,
  onCarPlay,
} from './CarPlayKit';

/** How long to wait after a failed request. */
const retryMs = 10_000;
/** The player also reports an end between two items of a playlist. */
const closeNowPlayingDelayMs = 500;
const maxTitleLength = 30;

const { t } = i18n;

interface CarList {
  /**
   * `templateOf` supplies the omitted fields, so that a new list starts empty with the loading
   * text.
   */
  template: Omit<CarListTemplate, 'type' | 'items' | 'emptyViewTitle' | 'emptyViewSubtitle'>;
  /** Returns undefined if the load fails. */
  load(): Promise<ListItem[] | undefined>;
  onSelect(item: ListItem): void;
  /** The items are media, which show their progress. */
  isMedia?: boolean;
}

interface App {
  appKey: string;
  rootAppKey?: string;
  title: string;
  hasMediaSearch: boolean;
}

/**
 * A title of 30 characters stays whole. One of 31 is cut to 30, loses a space at the cut and gets
 * three dots, so the result can be up to 33 long.
 */
const shorten = (title: string) =>
  title.length > maxTitleLength ? `${title.slice(0, maxTitleLength).trim()}...` : title;

/** Shows a text on the car's screen until the app has started. */
export const showCarStart = (kit: CarPlayKit, text: 'loading' | 'contentUnavailable') =>
  kit.setRootTemplate({
    type: 'list',
    id: 'start',
    title: '',
    emptyViewTitle: '',
    items: [],
    emptyViewSubtitle: t(`carPlay:${text}`),
  });

/** Shows the app's media on the screen of a car. Returns a function that removes all listeners. */
export function startCarPlayApp(kit: CarPlayKit, app: App) {
  const { appKey } = app;
  /** The lists on the car's screen, with the items they show. */
  const open = new Map<string, { list: CarList; items: ListItem[]; playing?: string }>();
  // The waits between retries, kept for the stop function. A cancelled wait does not resolve, so
  // the `fill` behind it goes no further.
  const timers = new Set<ReturnType<typeof setTimeout>>();
  let closingNowPlaying: ReturnType<typeof setTimeout>;

  const wait = (ms: number) =>
    new Promise(resolve => {
      const timer = setTimeout(resolve, ms);
      timers.add(timer);
    });

  async function toRows(items: ListItem[], isMedia = false): Promise<CarListItem[]> {
    const size = await new Promise<number>(resolve => kit.getListItemImageSize(resolve));
    // The rows read these by index, so the positions have to be in the order of the keys.
    const positions = isMedia
      ? await fetchSavedPlayPositions(items.map(({ savedStateKey }) => savedStateKey))
      : [];
    // The car reports a selection by index, so the rows must keep the order and number of the
    // items. A media item whose image gives no URL gets the system's image "play".
    return items.map(({ title = '', subtitle, image, ...item }, index) => ({
      id: item.shortCode ?? item.value ?? title,
      text: title,
      detailText: subtitle ?? item.description,
      image:
        parseImageUrl(image, size, size, ImageServiceType.ImageJpeg) || (isMedia ? 'play' : ''),
      showsDisclosureIndicator: !isMedia,
      playbackProgress: getProgress(positions[index], item.duration),
    }));
  }

  /** Loads a list. After a failure it tries again until the list loads or the driver closes it. */
  async function fill(list: CarList) {
    const { id } = list.template;
    const entry = { list, items: [] as ListItem[] };
    open.set(id, entry);
    // Compares the entry, not the id. If the driver closes a list and opens it again during a
    // load, the older call finds another entry under the id and stops, which leaves the list to
    // the newer call.
    const isOpen = () => open.get(id) === entry;
    let items = await list.load();
    // An empty array counts as loaded and ends the loop; undefined alone means a failure.
    while (!items && isOpen()) {
      kit.updateList(id, { emptyViewSubtitle: t('carPlay:contentUnavailable') });
      await wait(retryMs);
      items = isOpen() ? await list.load() : undefined;
    }
    const rows = items && (await toRows(items, list.isMedia));
    // The driver may have left during the requests above, so this is checked again before the list
    // is changed.
    if (!items || !rows || !isOpen()) return;
    entry.items = items;
    kit.updateList(id, { items: rows, emptyViewSubtitle: t('carPlay:contentUnavailable') });
    // Events that came while the list was still empty could mark nothing in it, so the state is
    // asked for once now. If that fails, a later event marks the row.
    if (list.isMedia) getMediaPlaybackStateInfo().then(markPlaying, () => {});
  }

  const templateOf = ({ template }: CarList): CarListTemplate => ({
    ...template,
    type: 'list',
    items: [],
    emptyViewTitle: app.title,
    emptyViewSubtitle: t('carPlay:loading'),
  });

  // The template comes first, because `fill` addresses it by its id.
  function push(list: CarList) {
    kit.pushTemplate(templateOf(list));
    void fill(list);
  }

  function play(item: ListItem) {
    if (!item.action) return;
    kit.pushTemplate({ type: 'nowPlaying', id: 'nowplaying' });
    void playInCar(item);
  }

  const recent: CarList = {
    template: {
      id: 'recent',
      title: t('dynamicMedia:recentlyAddedTitle'),
      tabTitle: t('dynamicMedia:recentlyAddedTitle'),
      tabSystemImageName: 'play.circle.fill',
    },
    // The `?.` passes undefined on, which `fill` takes as a failure and tries again.
    load: async () => (await fetchRecentlyAddedMediaItems(appKey))?.map(toCarListItem),
    onSelect: play,
    isMedia: true,
  };

  /** The media of a topic, a speaker or a book of the Bible. */
  const mediaOf = (tagType: (typeof browseTypes)[number]['tagType'], tag: ListItem): CarList => ({
    template: { id: `media:${tag.value}`, title: shorten(tag.title ?? '') },
    async load() {
      const media = await fetchMediaSearchResultsForTag(appKey, tagType, tag.value ?? '');
      const items = media?.map(toCarListItem);
      const isBook = tagType === TAG_TYPES.SCRIPTURE;
      return items && isBook ? buildMediaItemSubtitles(items, tag.title ?? '') : items;
    },
    onSelect: play,
    isMedia: true,
  });

  const browse: CarList = {
    template: {
      id: 'browse',
      title: t('carPlay:browse'),
      tabTitle: t('carPlay:browse'),
      tabSystemImageName: 'play.square.stack.fill',
    },
    async load() {
      const types = await fetchBrowseTypes(appKey);
      return types?.map(({ tagType, textKey }) => ({ value: tagType, title: t(textKey) }));
    },
    onSelect({ value, title = '' }) {
      // `load` above has put the tag type into `value`. The `!` holds as long as the types from
      // `fetchBrowseTypes` are also in `browseTypes`.
      const { tagType } = browseTypes.find(type => type.tagType === value)!;
      push({
        template: { id: tagType, title },
        load: () => fetchSearchFacets(appKey, tagType),
        onSelect: tag => push(mediaOf(tagType, tag)),
      });
    },
  };

  /** Marks the playing item in all lists, and updates its progress. */
  function markPlaying({ isComplete, ...state }: MediaPlaybackState) {
    const { durationMsec, mediaItemShortCode, positionMsec } = state;
    if (!mediaItemShortCode) return;
    const playing = isComplete ? undefined : mediaItemShortCode;
    for (const [id, entry] of open) {
      if (!entry.list.isMedia) continue;
      const indexOf = (code?: string) =>
        code ? entry.items.findIndex(({ shortCode }) => shortCode === code) : -1;
      // If row 0 was playing and the event names the item of row 2, row 0 loses its mark and row 2
      // gets it. When that item completes, `current` is -1, and row 2 loses its mark too.
      const [last, current] = [indexOf(entry.playing), indexOf(playing)];
      if (last >= 0 && last !== current) kit.updateListItem(id, last, { isPlaying: false });
      entry.playing = current >= 0 ? playing : undefined;
      if (current < 0) continue;
      const playbackProgress = getProgress(positionMsec, durationMsec);
      kit.updateListItem(id, current, { isPlaying: true, playbackProgress });
    }
  }

  function closeNowPlaying({ isComplete, isInterrupted }: MediaPlaybackState) {
    if (!isComplete && !isInterrupted) return;
    // Ends at 0 and 200 ms lead to a single check at 700 ms, so the player is not popped twice.
    clearTimeout(closingNowPlaying);
    closingNowPlaying = setTimeout(() => {
      // Asked after the delay, as the driver may have gone back by then, and a pop would remove a
      // list instead.
      kit.getTopTemplateId(id => {
        if (id.includes('nowplaying')) kit.popTemplate();
      });
    }, closeNowPlayingDelayMs);
  }

  const stops = [
    addNativeListener('MediaPlaybackStateChanged', markPlaying),
    addNativeListener('MediaPlaybackStateChanged', closeNowPlaying),
    onCarPlay('CarPlayTemplateClosed', ({ templateId }) => open.delete(templateId)),
    onCarPlay('CarPlayItemSelected', ({ templateId, index }) => {
      const { list, items } = open.get(templateId) ?? {};
      // Nothing happens for a list that is closed or still has no items.
      if (items?.[index]) list?.onSelect(items[index]);
    }),
  ];

  const tabs = app.hasMediaSearch ? [recent, browse] : [recent];
  const root: CarTemplate = { type: 'tabBar', id: 'tabs', templates: tabs.map(templateOf) };
  kit.setRootTemplate(root);
  void sendCarLaunch('car_play', appKey, app.rootAppKey);
  for (const tab of tabs) void fill(tab);

  return () => {
    stops.forEach(stop => stop());
    timers.forEach(clearTimeout);
    clearTimeout(closingNowPlaying);
    // A `fill` that still waits for a request now finds its list closed, and sends nothing more to
    // the car.
    open.clear();
  };
}
