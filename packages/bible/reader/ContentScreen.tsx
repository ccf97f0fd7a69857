/*
 * Restores the reader's settings and then shows either the reading plan or a pager with the
 * chapters of the selected book. `ContentScreen` runs the restore and the launch event before it
 * chooses, so both happen for either view. `Reader` takes the location, the books and the version
 * from the store. A turned page goes back there as `updateBibleChapter`, and the new chapter
 * reaches the pager through the selector. The pages get the `bars` object to control the bars,
 * while `areVisible` decides whether the bottom bar is rendered.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { LaunchProps } from '~/app/LaunchProps';
import { KitLoader } from '~/kit/KitComponents';
import { useLoad } from '~/kit/loading/useLoad';
import { BasicNavigator } from '~/kit/navigation/BasicNavigator';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { logEvent } from '~/kit/utilities/logEvent';
import { AccountsService } from '~/service/AccountsService';

import { COMMAND_NAVIGATE_READING_PLAN } from '../bibleConstants';
import { findBook } from '../books';
import { ReadingPlanListScreen } from '../readingPlans/ReadingPlanListScreen';
import { initializeBibleSettingsAndContent } from '../store/actions';
import { type BibleDispatch, updateBibleChapter, updateReadingPlanId } from '../store/bibleStore';
import {
  bibleBooksSelector,
  bibleLocationSelector,
  isLoadingNewVersionSelector,
} from '../store/selectors';
import { useBibleVersion } from '../versions/useBibleVersion';
import { BottomBibleBar } from './BottomBibleBar';
import { ChapterPage } from './ChapterPage';
import { ChapterPager } from './ChapterPager';
import { SwipeOverlay } from './SwipeOverlay';
import { useReaderBars } from './useReaderBars';

export interface BibleProps extends LaunchProps {
  /** The reading plan that users can open from the reader. */
  readingPlanId?: string;
  authProviderId?: string;
}

/** Restores the reader from the device. Returns whether that is done. */
function useRestoredReader(readingPlanId: string) {
  const dispatch = useDispatch<BibleDispatch>();
  // Stays true once it is set, so a new plan id later on doesn't bring the loader back.
  const [isRestored, setRestored] = useState(false);
  // Effects run in their order, so the plan id is dispatched before the restore below starts.
  // Another id from the shell repeats only this step.
  useEffect(() => {
    dispatch(updateReadingPlanId(readingPlanId));
  }, [dispatch, readingPlanId]);
  useEffect(() => {
    void dispatch(initializeBibleSettingsAndContent()).then(() => setRestored(true));
  }, [dispatch]);
  return isRestored;
}

/** The screen of the root "Bible": the chapters, or the reading plan if the shell asks for it. */
export function ContentScreen({ screenProps }: { screenProps: BibleProps }) {
  const { moduleCommand, readingPlanId = '' } = screenProps;
  const isRestored = useRestoredReader(readingPlanId);
  const { bibleVersion } = useBibleVersion();

  // An effect event reads the current version without being a dependency of the effect. If the
  // version were one, each switch of the translation would count as another launch.
  const reportLaunch = useEffectEvent(() =>
    logEvent('bible_launched', { bible_translation_v2: bibleVersion.toUpperCase() }),
  );
  const isReady = isRestored && Boolean(bibleVersion);
  useEffect(() => {
    if (isReady) reportLaunch();
  }, [isReady]);

  // This return has to stay below the hooks, because the command can change between renders and
  // React needs the same hooks each time.
  if (moduleCommand?.name === COMMAND_NAVIGATE_READING_PLAN) return <ReadingPlanListScreen />;
  return <Reader {...screenProps} isReady={isReady} />;
}

/** Whether the church wants links to its sermons in the Bible. */
function useShowsRelatedMedia(appKey?: string) {
  const { data } = useLoad(
    appKey && ['bible-related-media', appKey],
    async (_, appKey) => {
      // The filter narrows the list to this app, so the first entry decides. An empty or absent
      // list gives false.
      const { data } = await AccountsService.getAll('global-configs', [
        ['filter[app_key]', appKey],
      ]);
      return Boolean(data['global-configs']?.[0]?.show_media_in_bible);
    },
    { isPublic: true },
  );
  // As long as there is no data, the links stay off.
  return data ?? false;
}

/**
 * Shows the loader until the settings are restored and while another version loads. After that, a
 * missing book or a chapter beyond its end leaves the space empty: chapter 30 of a book with 28
 * chapters gets no pager. The pager's key consists of the version and the book, so a change of
 * either mounts a new pager that starts at its own first offset. Another chapter of the same book
 * keeps the pager, which then scrolls there.
 */
function Reader({ appKey, authProviderId, isReady }: BibleProps & { isReady: boolean }) {
  const dispatch = useDispatch();
  const { background: backgroundColor } = useSchemeColors();
  // This is also the width of a page. When it changes, the pager moves to the new offset of the
  // same chapter: chapter 5 goes from 4 × 400 = 1600 to 4 × 800 = 3200.
  const { windowWidth } = useSizeClass();
  const { bibleVersion } = useBibleVersion();
  const { bookName, chapter } = useSelector(bibleLocationSelector);
  const isLoadingNewVersion = useSelector(isLoadingNewVersionSelector);
  const book = findBook(useSelector(bibleBooksSelector), bookName);
  const showRelatedMedia = useShowsRelatedMedia(appKey);
  // The bottom bar isn't rendered while the bars are hidden, so the Tab key shows them first.
  // Otherwise the keyboard couldn't reach it.
  const { areVisible, bars } = useReaderBars();

  return (
    <BasicNavigator
      onKeyDown={({ nativeEvent }) => nativeEvent.key === 'Tab' && bars.show()}
      style={[styles.fill, { backgroundColor }]}>
      {isReady && !isLoadingNewVersion ? (
        book &&
        chapter <= book.chapters && (
          <ChapterPager
            key={`${bibleVersion} ${bookName}`}
            chapters={book.chapters}
            chapter={chapter}
            pageWidth={windowWidth}
            onChapterChange={chapter => dispatch(updateBibleChapter(chapter))}
            renderChapter={number => (
              <ChapterPage
                bibleVersion={bibleVersion}
                showRelatedMedia={showRelatedMedia}
                appKey={appKey}
                authProviderId={authProviderId}
                bars={bars}
                osis={`${bookName}.${number}`}
                title={`${book.display} ${number}`}
              />
            )}
          />
        )
      ) : (
        <View style={styles.loading}>
          <KitLoader />
        </View>
      )}
      {isReady && areVisible && <BottomBibleBar />}
      {isReady && <SwipeOverlay />}
    </BasicNavigator>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
