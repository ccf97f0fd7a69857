/*
 * Shows the items of a series in groups of one page and loads more when the user reaches the end.
 * `useSeriesItems` holds the items loaded so far, and they are cut into groups so that each group
 * can ask for the user's progress in its own items. A change of `scrolledToEnd` triggers the next
 * page. After a failure to load more, a retry button takes the place of the footer loader.
 */
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { KitButton, KitText, LoadStatus } from '~/kit/KitComponents';
import { ItemBoundary } from '~/kit/lists/ItemBoundary';
import { FooterLoader } from '~/kit/loader/FooterLoader';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { MediaItem, MediaSeries } from '../mediaRecords';
import { PAGE_SIZE } from '../pageQueries';
import { MediaItemRow } from './MediaItemRow';
import { useMediaItemsListSize } from './useMediaItemsListSize';
import { useMediaPlays } from './useMediaPlays';
import { useSeriesItems } from './useSeriesItems';

interface MediaItemsListProps {
  mediaSeries?: MediaSeries;
  /** Called when the first page has loaded or failed. */
  onReady(): void;
  /** From `useScrolledToEnd`. At the end of the page, the list loads more. */
  scrolledToEnd: number;
}

/** The items of a series, the latest first. */
export function MediaItemsList({ mediaSeries, onReady, scrolledToEnd }: MediaItemsListProps) {
  const { t } = useTranslation(['media', 'error']);
  const colors = useSchemeColors();
  const { margin } = useMediaItemsListSize();
  const list = useSeriesItems(mediaSeries?.id);
  const { data: items = [], status, hasMore, moreFailure } = list;

  const isReady = status !== 'loading';
  // An effect event, because the parent may pass a new `onReady` on every render. The effect below
  // then depends on `isReady` alone and doesn't call the parent again for each new function. A
  // failed first load counts as ready too, so the parent isn't left waiting.
  const notifyReady = useEffectEvent(onReady);
  useEffect(() => {
    if (isReady) notifyReady();
  }, [isReady]);

  const loadMore = useEffectEvent(() => list.loadMore());
  // Reacts to the change of the value, not to its size, and 0 asks for nothing. `loadMore` stays
  // out of the dependencies but still reaches the `list` of the latest render.
  useEffect(() => {
    if (scrolledToEnd) loadMore();
  }, [scrolledToEnd]);

  // With a page size of 20, 45 items would give groups of 20, 20 and 5. Items added at the end
  // leave the full groups before them unchanged, so the index can serve as their key and their
  // progress requests keep the same ids.
  const groups: MediaItem[][] = [];
  for (let first = 0; first < items.length; first += PAGE_SIZE)
    groups.push(items.slice(first, first + PAGE_SIZE));

  return (
    <View style={{ gap: margin }}>
      {isReady && <LoadStatus load={list} />}
      {status === 'ready' && !items.length && (
        <KitText color={colors.textMuted}>{t('looksLikeNothingHasBeenAddedHereYet')}</KitText>
      )}
      {groups.map((group, index) => (
        <ItemGroup key={index} items={group} />
      ))}
      {moreFailure ? (
        <KitButton secondary small title={t('error:retryButton')} onPress={list.loadMore} />
      ) : (
        <FooterLoader
          show={hasMore}
          animationDuration={500}
          marginTop={KitSpacing.xl}
          marginBottom={KitSpacing.xl}
          size={36}
        />
      )}
    </View>
  );
}

/** A page of the list. It loads the user's progress in its items with one request. */
function ItemGroup({ items }: { items: MediaItem[] }) {
  const { margin } = useMediaItemsListSize();
  // A hook can't be called in the loop over the groups, which is why a group is a component. An
  // item without an entry in `plays` gets no `mediaPlay`.
  const plays = useMediaPlays(items);
  return (
    <View style={{ gap: margin }}>
      {items.map(item => (
        <ItemBoundary key={item.id} item={item} label="media item">
          <MediaItemRow mediaItem={item} mediaPlay={plays[item.id]} />
        </ItemBoundary>
      ))}
    </View>
  );
}
