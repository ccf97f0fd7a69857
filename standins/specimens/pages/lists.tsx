/*
 * Shows KitList in three situations: a thousand rows in a box of fixed height, no rows at all, and
 * a horizontal list that moves by pages. Three KitContainers in the sizes s, m and l follow. The
 * data is built once when the module loads, and the only state shared between elements is the ref
 * through which a button scrolls the paged list.
 */
import { useRef } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';

import { KitContainer } from '~/kit/layout/KitContainer';
import { KitList } from '~/kit/lists/KitList';
import { KitText } from '~/kit/text/KitText';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { KitTouchable } from '~/kit/touch/KitTouchable';

import { Specimen } from '../Specimen';

/**
 * Labels count from 1, so index 0 gives 'Person 1' and index 999 gives 'Person 1000'. They must
 * stay unique, because the list uses the name itself as the key of its row.
 */
const people = Array.from({ length: 1000 }, (_, index) => `Person ${index + 1}`);
/**
 * Twelve entries end at index 11, which is the index the button for the last week scrolls to.
 * Change both together, since FlatList rejects an index beyond its data.
 */
const weeks = Array.from({ length: 12 }, (_, index) => `Week ${index + 1}`);

export default function ListsPage() {
  // Stays null until the paged list has mounted, hence the optional call in the button.
  const row = useRef<FlatList<string>>(null);
  return (
    <>
      <Specimen title="A thousand rows">
        <KitList
          style={styles.list}
          data={people}
          keyExtractor={name => name}
          renderItem={({ item }) => (
            <KitTouchable noRadius onPress={() => {}}>
              <View style={styles.person}>
                <View style={styles.picture} />
                <KitText subtitle>{item}</KitText>
              </View>
            </KitTouchable>
          )}
        />
      </Specimen>
      <Specimen title="Empty list">
        <KitList
          style={styles.short}
          align="center"
          data={[]}
          renderItem={() => null}
          ListEmptyComponent={<KitText center>No events</KitText>}
        />
      </Specimen>
      <Specimen title="Paging">
        <KitTouchable onPress={() => row.current?.scrollToIndex({ index: 11, animated: true })}>
          <KitText>To the last week</KitText>
        </KitTouchable>
        <KitList
          ref={row}
          horizontal
          pagingEnabled
          pageWidth={354}
          data={weeks}
          renderItem={({ item }) => (
            <KitTouchable noRadius style={styles.page} onPress={() => {}}>
              <KitText white>{item}</KitText>
            </KitTouchable>
          )}
        />
      </Specimen>
      {(['s', 'm', 'l'] as const).map(size => (
        <KitContainer key={size} size={size} noFlex>
          <KitText center style={styles.column}>
            {size}
          </KitText>
        </KitContainer>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  list: { height: 400 },
  short: { height: 120, borderWidth: 1, borderColor: KitColors.N500 },
  person: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m, padding: KitSpacing.m },
  picture: {
    width: 36,
    height: 36,
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N200,
  },
  page: { width: 300, height: 120, margin: KitSpacing.s, backgroundColor: KitColors.brand },
  column: { backgroundColor: KitColors.S100, margin: KitSpacing.xs },
});
