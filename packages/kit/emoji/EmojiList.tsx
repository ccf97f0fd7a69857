import type { Ref } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';

import { KitList } from '../lists/KitList';
import { KitText } from '../text/KitText';
import { KitSpacing } from '../tokens';
import { EmojiCell } from './EmojiCell';
import type { Emoji } from './emojis';
import type { EmojiRow } from './rows';

interface EmojiListProps {
  ref?: Ref<FlatList<EmojiRow>>;
  rows: EmojiRow[];
  initialScrollIndex?: number;
  onPick(emoji: Emoji): void;
  /** Called with the index of the first row that is at least half visible. */
  onTopRowChange?(row: number): void;
  onWidthChange(width: number): void;
}

export const EmojiList = ({
  ref,
  rows,
  initialScrollIndex,
  onPick,
  onTopRowChange,
  onWidthChange,
}: EmojiListProps) => (
  <KitList
    ref={ref}
    animationEnabled={false}
    keyboardShouldPersistTaps="handled"
    data={rows}
    initialScrollIndex={initialScrollIndex}
    keyExtractor={row => String(row.top)}
    getItemLayout={(_, index) => ({ length: rows[index].height, offset: rows[index].top, index })}
    initialNumToRender={15}
    maxToRenderPerBatch={15}
    scrollEventThrottle={50}
    onScroll={({ nativeEvent: { contentOffset } }) =>
      onTopRowChange?.(rows.findIndex(({ top, height }) => top + height / 2 >= contentOffset.y))
    }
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
);

const styles = StyleSheet.create({
  header: { height: KitSpacing.xxl, justifyContent: 'center', paddingHorizontal: KitSpacing.s },
  row: { flexDirection: 'row' },
});
