/*
 * Shows a title, up to two subtitles, a free section and a badge, one below the other. They are
 * siblings in a fragment, so the parent's layout places them. Both subtitles share one look and
 * one limit of lines, but `subtitlePaddingTop` applies to the first alone. Colours come from the
 * scheme unless a prop overrides them.
 */
import type { ReactNode } from 'react';
import { Platform, StyleSheet, type TextStyle, View } from 'react-native';

import { SizeClass, useSizeClass } from '../sizes/SizeClass';
import { KitText } from '../text/KitText';
import { KitSpacing } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';
import { capitalizeFirstLetter } from '../utilities/text';

export interface RowTextsProps {
  title?: string;
  /** With `capitalizeTitles`, only text is shown. */
  subtitle?: ReactNode;
  secondarySubtitle?: string;
  sectionUnderTitle?: ReactNode;
  BadgeComponent?: ReactNode;
  capitalizeTitles?: boolean;
  titleColor?: string;
  titleFontSize?: number;
  /**
   * Takes precedence over the weight that `isTitleBold` implies, which is 700 or 400.
   */
  titleFontWeight?: TextStyle['fontWeight'];
  isTitleBold?: boolean;
  /**
   * Without it, the font size times 1.18, rounded down: a size of 16 gives 18.
   */
  titleLineHeight?: number;
  /** Maximum number of lines of the title. */
  titleLength?: number;
  subtitleColor?: string;
  /** With null it is 14, or 16 in a large window. */
  subtitleFontSize?: number | null;
  subtitleLineHeight?: number;
  subtitlePaddingTop?: number;
  /** Maximum number of lines of each subtitle. */
  subtitleLength?: number;
}

export function RowTexts({
  title = '',
  subtitle,
  secondarySubtitle,
  sectionUnderTitle,
  BadgeComponent,
  capitalizeTitles = true,
  titleColor,
  titleFontSize = 16,
  isTitleBold = false,
  titleFontWeight = isTitleBold ? '700' : '400',
  titleLineHeight,
  titleLength = 1,
  subtitleColor,
  subtitleFontSize = 14,
  subtitleLineHeight,
  subtitlePaddingTop,
  subtitleLength = 1,
}: RowTextsProps) {
  const colors = useSchemeColors();
  // The nearest provider decides, so inside a `PaneSizeProvider` the width of the pane counts, not
  // that of the window.
  const isLarge = useSizeClass().sizeClass === SizeClass.Large;
  // While capitalizing, anything but a string becomes an empty string, even a number. Callers that
  // pass an element as `subtitle` must therefore set `capitalizeTitles` to false, as it is true by
  // default.
  const capitalize = (text: ReactNode) => {
    if (!capitalizeTitles) return text;
    return typeof text === 'string' ? capitalizeFirstLetter(text) : '';
  };
  // The default of 14 replaces an undefined font size but not null, so only an explicit null lets
  // the size class decide.
  const subtitleLook = {
    color: subtitleColor ?? colors.textSecondary,
    fontSize: subtitleFontSize ?? (isLarge ? 16 : 14),
    lineHeight: subtitleLineHeight,
  };
  return (
    <>
      <KitText
        numberOfLines={titleLength}
        color={titleColor ?? colors.text}
        fontSize={titleFontSize}
        fontWeight={titleFontWeight}
        bold={isTitleBold} // for Android, which has a font for each weight
        lineHeight={titleLineHeight ?? Math.floor(titleFontSize * 1.18)}
        style={Platform.OS === 'web' && titleLength === 1 && styles.wholeLetters}>
        {capitalize(title)}
      </KitText>
      {subtitle ? (
        <KitText
          numberOfLines={subtitleLength}
          {...subtitleLook}
          style={{ paddingTop: subtitlePaddingTop }}>
          {capitalize(subtitle)}
        </KitText>
      ) : null}
      {secondarySubtitle ? (
        <KitText numberOfLines={subtitleLength} {...subtitleLook}>
          {capitalize(secondarySubtitle)}
        </KitText>
      ) : null}
      {sectionUnderTitle}
      {BadgeComponent ? <View style={styles.badge}>{BadgeComponent}</View> : null}
    </>
  );
}

/**
 * In `wholeLetters` the negative margin takes back what the padding adds, so the content below
 * doesn't move. Change both together.
 */
const styles = StyleSheet.create({
  /** In the fonts of some systems, a "g" reaches below this line height, and would be cut off. */
  wholeLetters: { paddingBottom: 3, marginBottom: -3 },
  badge: { alignSelf: 'flex-start', marginTop: KitSpacing.xs },
});
