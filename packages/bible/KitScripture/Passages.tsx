/*
 * Renders loaded passages one after another, each as an optional heading, its HTML and, where the
 * passage is only part of a chapter, a link to the rest. The component keeps no state of its own:
 * the link hands the chapter and the reference of its passage to onReadChapter, and the caller
 * decides what opens. An empty list renders nothing, so a caller can mount it before its data has
 * arrived.
 */
import { Fragment } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, type TextStyle, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import type { PassageRecord } from '~/service/PassageService';

import { getSinglePassageFullChapter, isSinglePassageFullChapter } from '../osis';
import { PassageHtml } from './PassageHtml';
import { PassageLink } from './PassageLink';
import { scriptureText } from './scriptureText';

export interface PassagesProps {
  passages: readonly PassageRecord[];
  showTitles?: boolean;
  /** Shows the reference also above a single passage, not only above each of several. */
  showReferenceForOnePassage?: boolean;
  /** Shows a line between passages. */
  showBorder?: boolean;
  baseFontStyle?: TextStyle;
  /** Called when the user wants to read the whole chapter of a passage. */
  onReadChapter(chapter: string, reference: string): void;
}

export function Passages({
  passages,
  showTitles = true,
  showReferenceForOnePassage = false,
  showBorder = false,
  baseFontStyle,
  onReadChapter,
}: PassagesProps) {
  const { t } = useTranslation('bible');
  const colors = useSchemeColors();
  // With showTitles off, showReferenceForOnePassage has no effect. With the defaults, one passage
  // gets no heading and two passages get one each.
  const hasHeadings = showTitles && (passages.length > 1 || showReferenceForOnePassage);

  return passages.map(({ reference, osis = '', content_html }, index) => {
    const chapter = getSinglePassageFullChapter(osis);
    // The link needs both tests to pass: an osis that equals its chapter, or that already counts
    // as a full chapter, has nothing more to open.
    const isPart = chapter !== osis && !isSinglePassageFullChapter(osis);
    return (
      <Fragment key={index}>
        {showBorder && index > 0 && (
          <View style={[styles.line, { backgroundColor: colors.borderStrong }]} />
        )}
        {hasHeadings && (
          <KitText
            role="heading"
            aria-level={3}
            bold
            color={colors.text}
            fontSize={headingSize}
            style={styles.heading}>
            {reference}
          </KitText>
        )}
        <PassageHtml html={content_html} showTitles={showTitles} baseFontStyle={baseFontStyle} />
        {isPart && (
          <PassageLink onPress={() => onReadChapter(chapter, reference)} style={styles.link}>
            {t('readFullChapter')}
          </PassageLink>
        )}
      </Fragment>
    );
  });
}

/** The same size as a heading inside a passage. */
const headingSize = scriptureText.fontSize * 1.17;

const styles = StyleSheet.create({
  line: { height: 1, marginVertical: KitSpacing.xxl },
  heading: { marginTop: KitSpacing.m, marginBottom: KitSpacing.xl },
  link: { marginTop: KitSpacing.m },
});
