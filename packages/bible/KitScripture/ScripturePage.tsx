import { type ComponentRef, type ReactNode, useRef } from 'react';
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

/** Where people are in the Bible, and how they got there. */
export interface Place {
  /** One or several passages, joined by commas. */
  osis: string;
  /** How far down people had read when they left it. */
  offset?: number;
  /** Where people came from to read the whole chapter. */
  previous?: Place;
  /** Names the passage whose chapter this is. */
  passage?: string;
}

export interface ScripturePageProps
  extends
    Omit<PassagesProps, 'passages' | 'onReadChapter'>,
    Omit<RelatedMediaProps, 'osis'>,
    Pick<ScrollViewProps, 'onScroll' | 'onMomentumScrollEnd' | 'onContentSizeChange'> {
  place: Place;
  onLeave(next: Place): void;
  /** Code of the translation. */
  version?: string;
  /** HTML that shows while there is no passage to load. */
  bibleContent?: string;
  showRelatedMedia?: boolean;
  /** Passages come without a movement. */
  disableLayoutAnimation?: boolean;
  /** Stands below the passage and scrolls with it. */
  footerComponent?: ReactNode;
  style?: StyleProp<ViewStyle>;
  scrollViewStyle?: StyleProp<ViewStyle>;
}

/** The passages of one place, from the moment they are asked for. */
export function ScripturePage({
  place,
  onLeave,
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
  const isShown = osis ? load.status === 'ready' : Boolean(bibleContent);

  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  const offset = useRef(0);
  const offsetToFind = useRef(place.offset);

  function followScroll(event: NativeSyntheticEvent<NativeScrollEvent>) {
    offset.current = event.nativeEvent.contentOffset.y;
    onScroll?.(event);
  }

  function followSize(width: number, height: number) {
    if (!isShown) return;
    onContentSizeChange?.(width, height);
    if (!offsetToFind.current) return;
    scrollView.current?.scrollTo({ y: offsetToFind.current, animated: false });
    offsetToFind.current = 0;
  }

  const readChapter = (chapter: string, reference?: string) =>
    onLeave({
      osis: chapter,
      passage: reference,
      previous: { osis, offset: offset.current },
    });

  const wayBack = previous && (
    <PassageLink onPress={() => onLeave(previous)}>
      {passage ? t('backToPassage', { passage }) : t('backToPreviousPassage')}
    </PassageLink>
  );

  return (
    <View style={style}>
      <ScrollView
        ref={scrollView}
        onScroll={followScroll}
        scrollEventThrottle={500}
        onMomentumScrollEnd={onMomentumScrollEnd}
        onContentSizeChange={followSize}
        style={[!isShown && styles.hidden, scrollViewStyle]}>
        {props.bookName ? (
          <KitText subtitle bold color={colors.text} style={styles.bookName}>
            {props.bookName}
          </KitText>
        ) : null}
        {showRelatedMedia && osis ? <RelatedMedia {...props} osis={osis} /> : null}
        {wayBack && <View style={styles.above}>{wayBack}</View>}
        {osis ? (
          <Passages {...props} passages={load.data ?? []} onReadChapter={readChapter} />
        ) : (
          <PassageHtml {...props} html={bibleContent ?? ''} />
        )}
        {bibleContent && osis && !isFullChapter(osis) ? (
          <PassageLink onPress={() => readChapter(getFullChapterOsis(osis))}>
            {t('readFullChapter')}
          </PassageLink>
        ) : null}
        {wayBack && <View style={styles.below}>{wayBack}</View>}
        {footerComponent}
      </ScrollView>
      {!isShown && (
        <View style={[StyleSheet.absoluteFill, styles.overlay]}>
          {load.status === 'failed' && !load.isLoading ? (
            <KitErrorView errorCode={load.failure.status} onRetry={load.reload} />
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
