/*
 * Draws one book of the navigation list as a row that unfolds into a grid of chapter buttons. Each
 * row keeps its own open state, so several books can be open at once. A press on a chapter only
 * reports the choice to the parent, which updates the location.
 */
import { useState } from 'react';
import { LayoutAnimation, Platform, StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { PlatformTouchable } from '~/kit/touch/PlatformTouchable';
import { useSchemeColors } from '~/kit/useSchemeColors';
import type { BibleBook } from '~/service/TranslationService';

import { RoundButton } from './RoundButton';

interface BibleNavModalItemProps {
  book: BibleBook;
  /** The chapter that the reader shows, if it is in this book. */
  currentChapter?: number;
  /**
   * Gets the book's OSIS code, not its displayed name.
   */
  selectNewChapter(chapter: number, osis: string): void;
}

/**
 * BibleNavContent multiplies this by a book's index to scroll to it: the third book is at 2 * 60 =
 * 120. That works because the books before the current one start closed, so the row style must
 * keep exactly this height.
 */
export const bookRowHeight = 60;

/** A book. A press shows or hides its chapters. */
export function BibleNavModalItem({
  book,
  currentChapter,
  selectNewChapter,
}: BibleNavModalItemProps) {
  const isCurrent = currentChapter !== undefined;
  // The current book starts open. This is only the initial state: if `currentChapter` changes
  // while the row is mounted, the row stays as it is.
  const [isExpanded, setExpanded] = useState(isCurrent);
  const { colorForScheme } = useThemeContext();
  const colors = useSchemeColors();
  const { N200, N500, N900 } = KitColors;

  function toggle() {
    // The animation applies to the next layout, so it must be configured before the state changes.
    if (Platform.OS !== 'android')
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setExpanded(!isExpanded);
  }

  return (
    <View>
      <PlatformTouchable
        onPress={toggle}
        aria-expanded={isExpanded}
        underlayColor={colorForScheme({ light: N200, dark: N900 })}
        style={styles.row}>
        <KitText h1 fontWeight={isCurrent ? '800' : '400'} color={colors.text}>
          {book.display}
        </KitText>
      </PlatformTouchable>
      {isExpanded && (
        <View style={styles.chapters}>
          {Array.from({ length: book.chapters }, (_, index) => index + 1).map(chapter => {
            // Never true in other books, where `currentChapter` is undefined.
            const isOpen = chapter === currentChapter;
            return (
              <RoundButton
                key={chapter}
                aria-label={`${book.display} ${chapter}`}
                onPress={() => selectNewChapter(chapter, book.osis)}>
                <KitText
                  subtitle
                  extraBold={isOpen}
                  color={isOpen ? colors.text : colorForScheme({ light: N500, dark: N200 })}>
                  {chapter}
                </KitText>
              </RoundButton>
            );
          })}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: bookRowHeight,
    justifyContent: 'center',
    marginHorizontal: KitSpacing.m,
    paddingLeft: KitSpacing.m,
    borderRadius: KitRadius.s,
  },
  chapters: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    marginTop: 15,
    marginLeft: KitSpacing.m,
    paddingBottom: 30,
  },
});
