/*
 * Shows the pages that a caller's load function returns, and leaves the drawing of each item to
 * the caller. Phones hand the work to an endless list; browsers keep a page number in state and
 * load one page at a time. In browsers the request serves as the component's key, so a changed
 * request mounts it anew, at page 1 and without an old total.
 */
import { type ComponentRef, type ReactElement, type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitPagination, LoadStatus } from '~/kit/KitComponents';
import { PagesList } from '~/kit/lists/PagesList';
import type { Read } from '~/kit/loading/loader';
import { useLoad } from '~/kit/loading/useLoad';
import { usePages } from '~/kit/loading/usePages';
import type { ListItem } from '~/kit/rows/ListItem';
import { KitSpacing } from '~/kit/tokens';
import { DEFAULT_PAGE_SIZE } from '~/service/searchDomains';

import type { ResultPage } from '../findResults';

interface SearchResultsListProps<Request> {
  /** Everything on which the results depend. All pages repeat it. */
  request: Request;
  /**
   * Gets the number of the wanted page together with the read options.
   */
  load(read: Read & { page: number }, request: Request): Promise<ResultPage>;
  renderItem(row: { item: ListItem; index: number }): ReactNode;
  header?: ReactNode;
  empty: ReactElement | null;
}

/**
 * Shared by both lists, so phones and browsers load under the same rules.
 */
const options = { storedFirst: true, isPublic: true, keepsLast: false };

/** The results of a search: an endless list on phones, with page numbers in browsers. */
export const SearchResultsList = <Request,>(props: SearchResultsListProps<Request>) =>
  hostPlatform === 'web' ? (
    <NumberedResults {...props} key={JSON.stringify(props.request)} />
  ) : (
    <EndlessResults {...props} />
  );

function EndlessResults<Request>(props: SearchResultsListProps<Request>) {
  const { request, load, header, ...list } = props;
  // The request is part of the key, so another request has its own list of pages.
  const results = usePages(['search', request], load, options);
  return (
    <PagesList {...list} list={results} ListHeaderComponent={header ? <>{header}</> : undefined} />
  );
}

function NumberedResults<Request>(props: SearchResultsListProps<Request>) {
  const { request, load, renderItem, header, empty } = props;
  const top = useRef<ComponentRef<typeof View>>(null);
  const [page, setPage] = useState(1);
  // The page is part of the key, so a new page number starts a new load.
  const results = useLoad(
    ['search-page', request, page],
    (read, request, page) => load({ ...read, page }, request),
    options,
  );
  const [lastTotal, setLastTotal] = useState(0);
  const total = results.data?.total ?? lastTotal; // the page numbers stay while another page loads
  // Setting state while rendering is allowed here because the condition ends it: the next render
  // finds both totals equal. If page 1 reported 90 results, page 2 has no data at first and still
  // counts 90 until its own total arrives.
  if (total !== lastTotal) setLastTotal(total);

  function openPage(page: number) {
    setPage(page);
    // In browsers the ref holds a DOM element, which the types of React Native don't know.
    (top.current as unknown as Element | null)?.scrollIntoView?.();
  }

  // Only a loaded page without items counts as empty. While data is undefined the comparison is
  // false, and the load status shows instead. The header is left out too.
  if (results.data?.items.length === 0) return empty;
  return (
    <View ref={top}>
      {header}
      {results.data?.items.map((item, index) => (
        <View key={index}>{renderItem({ item, index })}</View>
      ))}
      {results.status !== 'ready' && (
        <View style={styles.status}>
          <LoadStatus load={results} />
        </View>
      )}
      {total > DEFAULT_PAGE_SIZE && (
        <View style={styles.pages}>
          <KitPagination page={page} total={total} handlePageSelection={openPage} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  status: { minHeight: 300, justifyContent: 'center', padding: KitSpacing.l },
  pages: { marginTop: KitSpacing.xl, marginBottom: KitSpacing.xxl },
});
