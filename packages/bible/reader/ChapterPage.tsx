/*
 * Lays out one chapter for the reader and links it to the bars and to related media. Scroll events
 * from the text go to `bars`, which the parent passes in, and a press on the page brings the bars
 * back. Presses on related media leave the page through a shell action.
 */
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';

import { dispatch } from '~/kit/dispatch';
import type { ListItem } from '~/kit/rows/ListItem';
import { useShellContext } from '~/kit/ShellContext';
import { useSizeClass } from '~/kit/sizes/SizeClass';

import { KitScripture } from '../KitScripture/KitScripture';
import { getTextMargin, readerFont, useTopSpace } from '../pageLayout';
import type { ReaderBars } from './useReaderBars';

interface ChapterPageProps {
  osis: string;
  /** The name of the book and the number of the chapter. */
  title: string;
  bibleVersion: string;
  showRelatedMedia: boolean;
  appKey?: string;
  authProviderId?: string;
  bars: ReaderBars;
}

/** A chapter that scrolls down. A press shows the bars again. */
export function ChapterPage({
  osis,
  title,
  bibleVersion,
  showRelatedMedia,
  appKey,
  authProviderId,
  bars,
}: ChapterPageProps) {
  const { t } = useTranslation('bible');
  const { branding } = useShellContext().app;
  // Sets the side margins: a window of 1000 gets (1000 - 640) / 2 = 180, and one of 375 gets the
  // minimum of 24.
  const { windowWidth } = useSizeClass();
  const paddingTop = useTopSpace();

  /** Opens the only result, or the list of results. */
  function openRelatedMedia(total: number, { action }: ListItem) {
    // Tells the search which chapter to find results for; the title is only its readable name.
    const data = { title, type: 'scripture', value: osis };
    const moduleCommand = { name: 'navigate_result', appFilterValue: appKey, data };
    // A single result has its own action, so the list is skipped. Any other total opens the
    // search, limited by `appKey`. Nothing here waits for the dispatch.
    void dispatch(total === 1 ? action : { handler: 'search', authProviderId, moduleCommand });
  }

  // The wrapper only catches presses. It is neither an accessibility element nor a tab stop,
  // because as one element it would hide the verses inside it from screen readers.
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={bars.show} style={styles.fill}>
      <KitScripture
        appKey={appKey}
        osis={osis}
        showRelatedMedia={showRelatedMedia}
        version={bibleVersion}
        bookName={title}
        relatedMediaTitle={t('relatedMediaTitle')}
        silhouetteLogoImage={branding?.silhouetteLogo}
        onRelatedMediaPress={openRelatedMedia}
        onScroll={bars.onScroll}
        onMomentumScrollEnd={bars.onMomentumScrollEnd}
        footerComponent={<View style={styles.end} />}
        baseFontStyle={readerFont}
        scrollViewStyle={{ paddingTop, paddingHorizontal: getTextMargin(windowWidth) }}
        style={styles.fill}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // the last verses can scroll up above the floating bar
  end: { height: 300 },
});
