/*
 * Starts the first requests of a screen from the name of its root and the launch props.
 * `prefetchScreen` requests the app and, if no tokens are stored, calls the function that
 * `prefetches` has for the root. Some of these functions send a single request, while others need
 * an earlier answer or values from the device to build the next URL. The last request of a chain
 * is usually not awaited, so the returned promise doesn't tell that all answers have arrived.
 */
import type { LaunchProps } from '~/app/LaunchProps';
import { hasTokens } from '~/auth/hasTokens';
import { firstLocation, retrieveBibleLocationFromDevice } from '~/bible/deviceStorage';
import { getBibleVersion } from '~/bible/versions/getBibleVersion';
import type { EarlyPage } from '~/blocks/firstWords/firstWords';
import { type LaunchedPage, prefetchPage } from '~/blocks/page/prefetchPage';
import { groupUrl } from '~/groups/services/groupUrl';
import { prefetchFlags } from '~/kit/featureFlags/prefetchFlags';
import { UNLEASH_TOGGLES } from '~/kit/featureFlags/toggles';
import { prefetchRelatedItems } from '~/media/detail/fetchRelatedItems';
import { shortCodeOf } from '~/media/findByShortCode';
import { queryItemPage, querySeriesItems, querySeriesPage } from '~/media/pageQueries';
import { findPage } from '~/nativeShell/routes/findPage';
import { AccountsService } from '~/service/AccountsService';
import { prepareMediaUrl } from '~/service/MediaItemService';
import { prepareMediaSeriesUrl } from '~/service/MediaSeriesService';
import { preparePassageUrl, queryPassages } from '~/service/PassageService';
import { prefetchAsGuest, prefetchUnstored } from '~/service/readAsGuest';

export type ScreenProps = LaunchProps & LaunchedPage;

/**
 * `NativeShell` compares the name of the page it finds with these keys, so they have to change
 * together.
 */
const mediaPages = { item: { path: 'media/d/:id' }, series: { path: 'media/l/:id' } };

/** Requests what a guest reads first after opening a link, by the root that the link starts. */
const prefetches: Record<string, (props: ScreenProps, early?: EarlyPage) => void | Promise<void>> =
  {
    BlockPage: prefetchPage,

    Events({ url, appKey }) {
      if (url) void prefetchUnstored({ url, appKey });
    },

    // its page shows no stored response
    Groups() {
      // The id has to end the path: `/groups/12` gives `12`, but `/groups/12/events` gives nothing
      // and sends no request.
      const [, id] = /\/groups\/([^/]+)$/.exec(location.pathname) ?? [];
      if (id) void prefetchAsGuest({ url: groupUrl(id), skipTimestamp: true });
    },

    async NativeShell({ moduleCommand, appKey = '' }) {
      const { name, params } = findPage(moduleCommand?.route ?? '', mediaPages);
      const shortCode = shortCodeOf(params.id);
      if (name === 'series') {
        // The link has only the short code, but the items are queried by the id of the series. The
        // second request therefore has to wait for the first answer.
        const url = prepareMediaSeriesUrl(querySeriesPage(shortCode));
        const [series] =
          (await prefetchUnstored({ url, appKey }))?.body?._embedded?.['media-series'] ?? [];
        // A failed request or an empty list ends up here too, because each missing level falls
        // back to an empty array.
        if (!series) return;
        // The headers belong to the request; only the rest of the query goes into the URL.
        const { headers, ...query } = querySeriesItems(series.id);
        void prefetchUnstored({ url: prepareMediaUrl(query), appKey, headers });
      }
      if (name === 'item') {
        const url = prepareMediaUrl(queryItemPage(shortCode));
        const [item] =
          (await prefetchUnstored({ url, appKey }))?.body?._embedded?.['media-items'] ?? [];
        if (item) prefetchRelatedItems(item, { appKey });
      }
    },

    async Bible({ appKey }) {
      // The flags come first because they decide the default version, and the version is part of
      // the passage URL.
      const flags = await prefetchFlags(appKey!, 'bible');
      const isKingJamesDefault = flags.includes(UNLEASH_TOGGLES.MEDIA_KING_JAMES_TRANSLATION);
      const version = await getBibleVersion(isKingJamesDefault);
      // If the location can't be read from the device, the first location is requested instead. A
      // book `John` and a chapter 3 become `John.3` below.
      const { bookName, chapter } = await retrieveBibleLocationFromDevice().catch(
        () => firstLocation,
      );
      void prefetchUnstored({
        url: preparePassageUrl(queryPassages(`${bookName}.${chapter}`, version)),
      });
    },
  };

/**
 * Requests what a screen shows while the browser still downloads the scripts that render it. `early` is a
 * page that `keld.js` has requested already. For signed-in users this requests only the app: everything
 * else may need their token.
 */
export async function prefetchScreen(root: string, props: ScreenProps, early?: EarlyPage) {
  if (!props.appKey) return;
  // Not awaited, so that the check for tokens and the requests of the page start without waiting
  // for the app.
  void AccountsService.prefetchApp(props.appKey);
  // A root without an entry requests nothing more than the app.
  if (!(await hasTokens())) await prefetches[root]?.(props, early);
}
