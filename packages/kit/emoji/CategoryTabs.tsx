/*
 * Draws one tab for each category, side by side in equal shares of a width that the caller
 * measures. It keeps no state: the caller says which tab is active and learns from `onPress` which
 * one was pressed, both as an index in `CATEGORIES`.
 */
import { StyleSheet, View } from 'react-native';

import { KitColors } from '../tokens';
import { ArrowKeyGroup } from '../touch/ArrowKeyGroup';
import { CATEGORIES } from './categories';
import { EmojiCell } from './EmojiCell';

interface CategoryTabsProps {
  /** Width of all tabs together. */
  width: number;
  /**
   * An index outside `CATEGORIES` would mark no tab.
   */
  active: number;
  onPress(category: number): void;
}

export const CategoryTabs = ({ width, active, onPress }: CategoryTabsProps) => (
  <ArrowKeyGroup role="tablist" style={styles.row}>
    {CATEGORIES.map(({ name, slug, symbol }, index) => (
      <View key={slug} style={[styles.tab, index === active && styles.active]}>
        <EmojiCell
          role="tab"
          aria-selected={index === active}
          emoji={symbol}
          name={name}
          size={width / CATEGORIES.length}
          onPress={() => onPress(index)}
        />
      </View>
    ))}
  </ArrowKeyGroup>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: 1, borderColor: KitColors.N100 },
  tab: { flex: 1, borderBottomWidth: 4, borderColor: KitColors.N0 },
  active: { borderBottomWidth: 2, borderColor: KitColors.N900 },
});
