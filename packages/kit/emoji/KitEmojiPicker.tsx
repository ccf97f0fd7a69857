/*
 * Combines category tabs, a search field and one of two lists: all sections, or the emoji found. A
 * loader stands in for the list until the emoji, the recent picks and a width are there; the width
 * then sets the size of the cells. Tabs and list follow each other through `scrolledTo`: scrolling
 * updates it to mark the right tab, and pressing a tab sets it and moves the list. A pick is
 * reported first and stored afterwards, which can add a row at the top.
 */
import debug from 'debug';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type FlatList, Platform, ScrollView, StyleSheet, View } from 'react-native';

import { KitInput } from '../fields/KitInput';
import { KitLoader } from '../loader/KitLoader';
import { OnWhite } from '../OnWhite';
import { KitColors, KitRadius, KitSpacing } from '../tokens';
import { CATEGORIES } from './categories';
import { CategoryTabs } from './CategoryTabs';
import { EmojiList } from './EmojiList';
import { type Emoji, type EmojiGroups, findEmojis, loadEmojis } from './emojis';
import { addRecentEmoji, readRecentEmojis } from './recentEmojis';
import { type EmojiRow, toRows } from './rows';

const log = debug('umo:KitEmojiPicker');

interface KitEmojiPickerProps {
  onEmojiSelected?(choice: { emoji: string }): void;
  /** Number of emoji in a row. */
  columns?: number;
  searchPlaceholder?: string;
}

/** Lets people pick an emoji by category or by name. Fills its parent. */
export function KitEmojiPicker({
  onEmojiSelected,
  columns = 7,
  searchPlaceholder = 'Search...',
}: KitEmojiPickerProps) {
  const { t } = useTranslation('common');
  const [groups, setGroups] = useState<EmojiGroups>();
  // Undefined until reading has ended, which `isReady` waits for. An empty list means that nothing
  // was picked yet or that reading failed.
  const [recent, setRecent] = useState<Emoji[]>();
  // Zero means not measured yet. The loader measures it first, later the list that is shown.
  const [width, setWidth] = useState(0);
  const [query, setQuery] = useState('');
  // Index of the row that counts as the top one. Undefined until the first scroll or tab press;
  // until then `firstCategory` decides.
  const [scrolledTo, setScrolledTo] = useState<number>();
  /** The category that was pressed while the emoji loaded. */
  const [firstCategory, setFirstCategory] = useState(0);
  // Attached to the list of all emoji only, so it is null during loading and search, and calls
  // through it do nothing then.
  const list = useRef<FlatList<EmojiRow>>(null);

  useEffect(() => {
    // what fails to load is left out, so that the rest can still be picked
    loadEmojis()
      .catch(log)
      .then(loaded => setGroups(loaded || {}));
    readRecentEmojis()
      .catch(log)
      .then(read => setRecent(read || []));
  }, []);

  const pick = (emoji: Emoji) => {
    // Reported before storing, so that a slow or failing storage doesn't hold up the choice.
    onEmojiSelected?.({ emoji: emoji.emoji });
    addRecentEmoji(emoji).then(setRecent, log);
  };

  // Spaces alone are no search. The field itself keeps `query` as typed, or nobody could type a
  // space between two words.
  const words = query.trim();
  const isReady = groups && recent && width > 0;
  // Empty sections stay in, so that an index in `firstRows` is also an index in `CATEGORIES`.
  const sections = CATEGORIES.map(({ name, slug }) => ({
    name,
    emojis: (slug === 'history' ? recent : groups?.[name]) ?? [],
  }));
  const search = () => {
    const emojis = findEmojis(groups!, words);
    const name = emojis.length ? t('searchResults') : t('noResultsFoundFor', { query: words });
    return [{ name, emojis }];
  };
  const all = toRows(sections, columns, width / columns);
  const topRow = scrolledTo ?? all.firstRows[firstCategory];

  // when "Recently used" gets another row, the emoji under the finger must stay there
  const offset = useRef(0);
  // The top of the second title equals the height of the whole first section. With 7 columns and
  // cells of 50, an eighth recent emoji starts a second row and raises it by 50.
  const recentHeight = all.rows[all.firstRows[1]].top;
  const lastRecentHeight = useRef(recentHeight);
  // A layout effect corrects the offset before the new rows are painted; a plain effect could let
  // the list jump visibly.
  useLayoutEffect(() => {
    const added = recentHeight - lastRecentHeight.current;
    lastRecentHeight.current = recentHeight;
    if (added) list.current?.scrollToOffset({ offset: offset.current + added, animated: false });
  }, [recentHeight]);

  // For example, a title 36 high at the top of the list has its middle at 18, so at offset 20 the
  // next row counts as the top one.
  const followScroll = (newOffset: number) => {
    offset.current = newOffset;
    // the first row that is at least half visible
    setScrolledTo(all.rows.findIndex(({ top, height }) => top + height / 2 >= newOffset));
  };

  // The active tab is the number of titles at or above the top row, minus one: with titles at rows
  // 0 and 3, row 4 gives tab 1. The different keys make React mount a new list when a search
  // starts or ends, so that the list of all emoji opens at `topRow` again.
  return (
    <OnWhite>
      <View style={styles.picker}>
        <CategoryTabs
          width={width}
          active={all.firstRows.filter(row => row <= topRow).length - 1}
          onPress={category => {
            // There is no list to scroll yet, so the choice is kept for its first render.
            if (!isReady) return setFirstCategory(category);
            const index = all.firstRows[category];
            list.current?.scrollToIndex({ index, animated: false });
            // During a search the scroll above does nothing. This index then becomes the initial
            // row of the list that appears once the query is cleared.
            setScrolledTo(index);
            setQuery('');
          }}
        />
        <KitInput
          testID="Query"
          style={styles.search}
          placeholder={searchPlaceholder}
          autoCorrect={false}
          value={query}
          onChangeText={setQuery}
        />
        {!isReady ? (
          // tall enough for a scroll bar, so that the measured width leaves room for it
          <ScrollView>
            <View
              style={Platform.OS === 'web' && styles.tall}
              onLayout={event => setWidth(event.nativeEvent.layout.width)}>
              <KitLoader small delay={500} style={styles.loader} />
            </View>
          </ScrollView>
        ) : words ? (
          <EmojiList
            key="found"
            rows={toRows(search(), columns, width / columns).rows}
            onPick={pick}
            onWidthChange={setWidth}
          />
        ) : (
          <EmojiList
            key="all"
            ref={list}
            rows={all.rows}
            initialScrollIndex={topRow}
            onPick={pick}
            onScroll={followScroll}
            onWidthChange={setWidth}
          />
        )}
      </View>
    </OnWhite>
  );
}

const styles = StyleSheet.create({
  picker: {
    flex: 1,
    overflow: 'hidden',
    borderRadius: KitRadius.l,
    backgroundColor: KitColors.N0,
  },
  search: { paddingVertical: KitSpacing.m, paddingHorizontal: KitSpacing.s },
  loader: { padding: KitSpacing.xl },
  tall: { height: 10000 },
});
