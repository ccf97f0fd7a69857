import debug from 'debug';
import { type ComponentProps, useState } from 'react';

import { useOneAtATime } from '../hooks/useOneAtATime';
import { FooterLoader } from '../loader/FooterLoader';
import { wait } from '../utilities/wait';
import { KitList, type KitListProps } from './KitList';

const log = debug('umo:search:components:InfiniteScroll');

/** The loader stays at least this long, so that it doesn't flicker. */
const minimumLoadMs = 1000;

const noItems: never[] = [];

interface InfiniteScrollProps<Item> extends Pick<
  KitListProps<Item>,
  'renderItem' | 'onScroll' | 'scrollEventThrottle' | 'animationEnabled' | 'style'
> {
  /** The first page. A new list replaces all items. */
  initialData?: Item[];
  /** Loads the next page when the user comes close to the end. */
  onFetchData(): Promise<Item[] | undefined | void>;
  hasMoreItems: boolean;
  headerComponent?: ComponentProps<typeof KitList>['ListHeaderComponent'];
  /** Replaces the loader at the end of the list. */
  footerComponent?: ComponentProps<typeof KitList>['ListFooterComponent'];
  numColumns?: number;
  /** Of several items with the same value, only the first is shown. */
  dedupBy?: keyof Item | ((item: Item) => unknown);
}

/** A list that loads its next page when the user scrolls to the end. */
export function InfiniteScroll<Item>({
  initialData = noItems,
  onFetchData,
  hasMoreItems,
  headerComponent,
  footerComponent,
  numColumns = 1,
  dedupBy,
  scrollEventThrottle = 0,
  ...list
}: InfiniteScrollProps<Item>) {
  const start = () => ({ initialData, items: withoutRepeats(initialData, dedupBy) });
  const [shown, setShown] = useState(start);
  if (shown.initialData !== initialData) setShown(start());
  const { running, run } = useOneAtATime<'fetch'>();

  function loadMore() {
    if (!hasMoreItems) return log('There are no more items.');
    void run('fetch', async () => {
      const page = onFetchData().catch(error => log('Failed to load the next page', error));
      const [next] = await Promise.all([page, wait(minimumLoadMs)]);
      setShown(last => {
        // the page belongs to a list that has been replaced
        if (!next || last.initialData !== initialData) return last;
        return { initialData, items: withoutRepeats([...last.items, ...next], dedupBy) };
      });
    });
  }

  return (
    <KitList
      {...list}
      key={numColumns} // React Native can't change the columns of a list
      data={shown.items}
      numColumns={numColumns}
      // a row stays with its item when others move, or a press could reach the wrong one
      keyExtractor={(item, index) => `${numColumns}:${dedupBy ? valueOf(item, dedupBy) : index}`}
      onEndReached={loadMore}
      onEndReachedThreshold={0.1}
      scrollEventThrottle={scrollEventThrottle}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      ListHeaderComponent={headerComponent}
      ListFooterComponent={
        footerComponent ?? (
          <FooterLoader
            show={Boolean(running)}
            // or the list would change its length after a failure, and ask for the page again at once
            keepElementSize={hasMoreItems}
            animationDuration={500}
            marginBottom={133}
          />
        )
      }
    />
  );
}

type DedupBy<Item> = NonNullable<InfiniteScrollProps<Item>['dedupBy']>;

const valueOf = <Item,>(item: Item, dedupBy: DedupBy<Item>): unknown =>
  typeof dedupBy === 'function' ? dedupBy(item) : item[dedupBy];

function withoutRepeats<Item>(items: Item[], dedupBy?: DedupBy<Item>) {
  if (!dedupBy) return items;
  const seen = new Set<unknown>();
  return items.filter(item => seen.size < seen.add(valueOf(item, dedupBy)).size);
}
