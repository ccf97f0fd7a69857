/*
 * Shows section titles and rows of emoji in a list whose positions are all known in advance. The
 * caller computes the rows with `toRows`, and the list reads their `top` and `height` instead of
 * measuring, so it can open at a distant row or jump there through `ref`. Picks, scroll offset and
 * content width go back to the caller, which needs the width to compute the rows.
 */
import { type Ref, useState } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';

import { KitList } from '../lists/KitList';
import { KitText } from '../text/KitText';
import { KitSpacing } from '../tokens';
import { ArrowKeyGroup } from '../touch/ArrowKeyGroup';
import { EmojiCell } from './EmojiCell';
import type { Emoji } from './emojis';
import type { EmojiRow } from './rows';

interface EmojiListProps {
  ref?: Ref<FlatList<EmojiRow>>;
  rows: EmojiRow[];
  /**
   * An index in `rows`, not in the categories. Later jumps go through `ref`.
   */
  initialScrollIndex?: number;
  onPick(emoji: Emoji): void;
  /** Called with the distance from the top of the list. */
  onScroll?(offset: number): void;
  /**
   * Also called when only the height of the content changes, so the same width can arrive
   * repeatedly.
   */
  onWidthChange(width: number): void;
}

export function EmojiList({
  ref,
  rows,
  initialScrollIndex,
  onPick,
  onScroll,
  onWidthChange,
}: EmojiListProps) {
  // the list would scroll again if this changed later
  const [firstRow] = useState(initialScrollIndex);
  // "handled" lets a tap on an emoji count at once while the keyboard is open, instead of only
  // closing the keyboard.
  return (
    <ArrowKeyGroup style={styles.list}>
      <KitList
        ref={ref}
        animationEnabled={false}
        keyboardShouldPersistTaps="handled"
        data={rows}
        initialScrollIndex={firstRow}
        keyExtractor={({ key }) => key}
        getItemLayout={(_, index) => ({
          length: rows[index].height,
          offset: rows[index].top,
          index,
        })}
        initialNumToRender={15}
        maxToRenderPerBatch={15}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => onScroll?.(nativeEvent.contentOffset.y)}
        onContentSizeChange={onWidthChange}
        renderItem={({ item: { content, height } }) =>
          typeof content === 'string' ? (
            <View style={styles.header}>
              <KitText fontSize={14}>{content}</KitText>
            </View>
          ) : (
            <View style={styles.row}>
              {content.map(emoji => (
                <EmojiCell
                  key={emoji.unified}
                  emoji={emoji.emoji}
                  name={emoji.shortName}
                  size={height}
                  onPress={() => onPick(emoji)}
                />
              ))}
            </View>
          )
        }
      />
    </ArrowKeyGroup>
  );
}

/**
 * The header must be as high as `toRows` says a title is, `KitSpacing.xxl`. If only one of them
 * changes, jumps miss their row.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  header: { height: KitSpacing.xxl, justifyContent: 'center', paddingHorizontal: KitSpacing.s },
  row: { flexDirection: 'row' },
});
