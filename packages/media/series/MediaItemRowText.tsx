/*
 * Renders the text beside a media item's picture, in a small or a large look that follows the size
 * of the list. The texts take no presses, so these reach the row's link behind them. The title is
 * hidden from screen readers because that link already carries it as its label.
 */
import { StyleSheet, View } from 'react-native';

import { dateFormats, dateFormatterUTC } from '~/kit/dates';
import { KitText } from '~/kit/KitComponents';
import { joinParts } from '~/kit/rows/ListItem';
import { KitFontSize, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { formatReferences } from '~/kit/utilities/scripture';

import type { MediaItem } from '../mediaRecords';
import { useMediaItemsListSize } from './useMediaItemsListSize';

const looks = {
  small: { title: KitFontSize.m, fontSize: KitFontSize.xs, lineHeight: 16 },
  large: { title: KitFontSize.xl, fontSize: KitFontSize.m, lineHeight: 22 },
};

/** The title, the details and a short summary of a media item. */
export function MediaItemRowText({ mediaItem }: { mediaItem: MediaItem }) {
  const colors = useSchemeColors();
  const isSmall = useMediaItemsListSize().tShirtSize === 's';
  // `title` is taken out because it is the font size of the heading. What remains, `fontSize` and
  // `lineHeight`, is spread onto the smaller texts as props.
  const { title, ...look } = isSmall ? looks.small : looks.large;
  const { date, speaker, scriptures, summary_text: summary } = mediaItem;
  const day = date && dateFormatterUTC(date, dateFormats.shortDay);
  const details = [speaker, formatReferences(scriptures)];
  // A small row puts the day on a line of its own above the speaker and the references, while a
  // large one joins them all on one line. An empty line is skipped when rendering, so a small row
  // without a date leaves no blank space.
  const lines = isSmall ? [day, joinParts(details)] : [joinParts([day, ...details])];
  return (
    <View style={styles.texts}>
      <View aria-hidden /* the row's link has the title as its label */>
        <KitText
          bold
          numberOfLines={2}
          fontSize={title}
          lineHeight={title * 1.2}
          color={colors.text}>
          {mediaItem.title}
        </KitText>
      </View>
      {lines.map(line =>
        line ? (
          <KitText key={line} {...look} numberOfLines={1} color={colors.textMuted}>
            {line}
          </KitText>
        ) : null,
      )}
      {!isSmall && summary ? (
        <KitText {...look} numberOfLines={2} color={colors.textMuted}>
          {summary}
        </KitText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: KitSpacing.xs, pointerEvents: 'none' },
});
