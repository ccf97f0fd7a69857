/*
 * Turns a number of items into a row of page buttons between two arrows. `total` and `pageSize`
 * give the number of pages, `getPageNumbers` picks the ones to offer, and each entry becomes a
 * button or a gap icon. No page is stored here: a press only calls the parent, which has to pass a
 * new `page` before the row changes.
 */
import { useTranslation } from 'react-i18next';
import { Platform, Pressable, StyleSheet, View } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import { KitText } from '../text/KitText';
import { KitColors, KitRadius, KitSpacing } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';
import { KitTouchableIcon } from './KitTouchableIcon';

/**
 * The only string among the entries, which is how the rendering tells a gap from a page.
 */
const gap = '...';

/**
 * Includes both ends: 4 and 6 give 4, 5, 6. From 1 to 0 the length is 0, so a list without pages
 * comes out empty.
 */
const range = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

/** The pages to offer: at most seven entries, with gaps where pages are left out. */
export function getPageNumbers(page: number, pageCount: number) {
  // Seven pages fit into the seven entries, so nothing has to be left out.
  if (pageCount <= 7) return range(1, pageCount);
  // Pages 1 to 4 share one layout: page 4 of 10 gives 1 2 3 4 5 ... 10, which still offers the
  // next page, 5.
  if (page < 5) return [...range(1, 5), gap, pageCount];
  // The same from the other end, for the last four pages. Of 10 pages, 7 gives 1 ... 6 7 8 9 10,
  // while 6 is not above the limit and goes on to the last case.
  if (page > pageCount - 4) return [1, gap, ...range(pageCount - 4, pageCount)];
  // Here `page` is at least 5 and at most `pageCount - 4`, so both neighbours exist and each gap
  // stands for two pages or more. Page 5 of 10 leaves out 2 and 3, then 7 to 9.
  return [1, gap, ...range(page - 1, page + 1), gap, pageCount];
}

interface KitPaginationProps {
  /** The current page. The first one is 1. */
  page?: number;
  pageSize?: number;
  /** The number of items on all pages. */
  total: number;
  /**
   * Gets the number to go to, not an offset, from the number buttons as well as from the arrows'
   * defaults.
   */
  handlePageSelection(page: number): void;
  /** What the arrows call. By default they call `handlePageSelection`, too. */
  handlePreviousPage?(): void;
  handleNextPage?(): void;
}

/** Page numbers, between buttons for the previous and the next page. */
export function KitPagination({
  page = 1,
  pageSize = 15,
  total,
  handlePageSelection,
  handlePreviousPage = () => handlePageSelection(page - 1),
  handleNextPage = () => handlePageSelection(page + 1),
}: KitPaginationProps) {
  const { t } = useTranslation('common');
  // Rounded up, so a page that is only partly filled counts: 31 items at 15 a page make 3. Without
  // items it is 0, which leaves no number buttons and, on page 1, disables both arrows.
  const pageCount = Math.ceil(total / pageSize);
  return (
    <View role="navigation" aria-label={t('pages')} testID="kit-pagination" style={styles.bar}>
      <KitTouchableIcon
        name="back-ios"
        size={16}
        buttonSize={40}
        disabled={page <= 1}
        onPress={() => handlePreviousPage()}
        aria-label={t('previousPage')}
        testID="previous-page-btn"
      />
      {getPageNumbers(page, pageCount).map((entry, index) =>
        typeof entry === 'string' ? (
          <View key={`gap ${index}`} style={styles.gap}>
            <KitIcon name="action-h" size={18} color={KitColors.N300} />
          </View>
        ) : (
          <PageNumberButton
            key={entry}
            number={entry}
            isCurrent={entry === page}
            onPress={() => handlePageSelection(entry)}
          />
        ),
      )}
      <KitTouchableIcon
        name="forward-ios"
        size={16}
        buttonSize={40}
        disabled={page >= pageCount}
        onPress={() => handleNextPage()}
        aria-label={t('nextPage')}
        testID="next-page-btn"
      />
    </View>
  );
}

interface PageNumberButtonProps {
  number: number;
  isCurrent: boolean;
  onPress(): void;
}

/**
 * Shows one page number, with text and background colours swapped for the current page. Browsers
 * are told about that page through `aria-current`, other platforms through the selected state.
 */
function PageNumberButton({ number, isCurrent, onPress }: PageNumberButtonProps) {
  const { t } = useTranslation('common');
  const colors = useSchemeColors();
  return (
    <Pressable
      role="button"
      aria-label={t('pageNumber', { number })}
      {...(Platform.OS === 'web'
        ? { 'aria-current': isCurrent && 'page' }
        : { 'aria-selected': isCurrent })}
      // not disabled, or people who use a keyboard would lose their place when they choose a page
      onPress={() => !isCurrent && onPress()}
      testID="page-number-btn"
      style={({ pressed }) => [
        styles.number,
        pressed && { backgroundColor: colors.pressed },
        isCurrent && { backgroundColor: colors.text },
      ]}>
      <KitText semiBold color={isCurrent ? colors.background : colors.text}>
        {number}
      </KitText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  number: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: KitSpacing.xxs,
    borderRadius: KitRadius.full,
  },
  gap: { alignSelf: 'center', marginHorizontal: KitSpacing.xxs },
});
