import { type ComponentRef, type ReactNode, useDeferredValue, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { KitErrorView, KitLoader, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { getFullChapterOsis, isFullChapter } from '../osis';
import { PassageHtml } from './PassageHtml';
import { PassageLink } from './PassageLink';
import { Passages, type PassagesProps } from './Passages';
import { RelatedMedia, type RelatedMediaProps } from './RelatedMedia';
import { usePassages } from './usePassages';

/** The open passages, and the ones from which the user opened them. */
export interface Place {
  /** One or several passages, joined by commas. */
  osis: string;
  /** The scroll offset at which the user left these passages. */
  offset?: number;
  /** What the link back opens. */
  previous?: Place;
  /** For a whole chapter: the reference of the passage from which the user opened it. */
  passage?: string;
}

export interface ScripturePageProps
  extends
    Omit<PassagesProps, 'passages' | 'onReadChapter'>,
    Omit<RelatedMediaProps, 'osis'>,
    Pick<ScrollViewProps, 'onScroll' | 'onMomentumScrollEnd' | 'onContentSizeChange'> {
  place: Place;
  onNavigate(next: Place): void;
  /** The code of the translation: "KJV". */
  version?: string;
  /** HTML to show if there is no passage to load. */
  bibleContent?: string;
  showRelatedMedia?: boolean;
  /** Shows loaded passages without an animation. */
  disableLayoutAnimation?: boolean;
  /** Shown below the passages. It scrolls with them. */
  footerComponent?: ReactNode;
  style?: StyleProp<ViewStyle>;
  scrollViewStyle?: StyleProp<ViewStyle>;
}

/** Loads and shows the passages of a place. */
export function ScripturePage({
  place,
  onNavigate,
  version,
  bibleContent,
  showRelatedMedia,
  disableLayoutAnimation,
  footerComponent,
  style,
  scrollViewStyle,
  onScroll,
  onMomentumScrollEnd,
  onContentSizeChange,
  ...props
}: ScripturePageProps) {
  const { t } = useTranslation('bible');
  const { osis, previous, passage } = place;
  const colors = useSchemeColors();
  const load = usePassages(osis, version, !disableLayoutAnimation);
  // long chapters render in the background, so that a swipe to the next page stays smooth
  const passages = useDeferredValue(load.data);
  const isShown = Boolean(osis ? passages : bibleContent);
  /** The failure after which the user has pressed "Retry". Other retries keep the error on the screen. */
  const [retried, setRetried] = useState<object>();
  const isRetrying = load.isLoading && load.failure === retried;

  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  const offset = useRef(0);
  const offsetToRestore = useRef(place.offset);

  function handleScroll(event: NativeSyntheticEvent<NativeScrollEvent>) {
    offset.current = event.nativeEvent.contentOffset.y;
    onScroll?.(event);
  }

  function handleContentSize(width: number, height: number) {
    if (!isShown) return;
    onContentSizeChange?.(width, height);
    if (!offsetToRestore.current) return;
    scrollView.current?.scrollTo({ y: offsetToRestore.current, animated: false });
    offsetToRestore.current = 0;
  }

  const readChapter = (chapter: string, reference?: string) =>
    onNavigate({
      osis: chapter,
      passage: reference,
      previous: { osis, offset: offset.current },
    });

  const linkBack = previous && (
    <PassageLink onPress={() => onNavigate(previous)}>
      {passage ? t('backToPassage', { passage }) : t('backToPreviousPassage')}
    </PassageLink>
  );

  return (
    <View style={style}>
      <ScrollView
        ref={scrollView}
        tabIndex={0} // so that the arrow keys can scroll in every browser
        onScroll={handleScroll}
        scrollEventThrottle={500}
        onMomentumScrollEnd={onMomentumScrollEnd}
        onContentSizeChange={handleContentSize}
        style={[!isShown && styles.hidden, scrollViewStyle]}>
        {props.bookName ? (
          <KitText subtitle bold color={colors.text} style={styles.bookName}>
            {props.bookName}
          </KitText>
        ) : null}
        {showRelatedMedia && osis ? <RelatedMedia {...props} osis={osis} /> : null}
        {linkBack && <View style={styles.above}>{linkBack}</View>}
        {osis ? (
          <Passages {...props} passages={passages ?? []} onReadChapter={readChapter} />
        ) : (
          <PassageHtml {...props} html={bibleContent ?? ''} />
        )}
        {bibleContent && osis && !isFullChapter(osis) ? (
          <PassageLink onPress={() => readChapter(getFullChapterOsis(osis))}>
            {t('readFullChapter')}
          </PassageLink>
        ) : null}
        {linkBack && <View style={styles.below}>{linkBack}</View>}
        {footerComponent}
      </ScrollView>
      {!isShown && (
        <View style={[StyleSheet.absoluteFill, styles.overlay]}>
          {load.status === 'failed' && !isRetrying ? (
            <KitErrorView
              errorCode={load.failure.status}
              onRetry={() => {
                setRetried(load.failure);
                load.reload();
              }}
            />
          ) : (
            <KitLoader />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  hidden: { opacity: 0 },
  bookName: { marginTop: KitSpacing.l, marginBottom: KitSpacing.m },
  above: { marginBottom: KitSpacing.l },
  below: { marginTop: KitSpacing.xl },
  overlay: { alignItems: 'center', justifyContent: 'center' },
});
