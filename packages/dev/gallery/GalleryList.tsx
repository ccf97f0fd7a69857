/*
 * Shows the names of all previews as a scrolling list, in the order of the table, and opens the
 * page of the one that is pressed. A name is at once the row's key, its label and its route.
 */
import { useNavigation } from '@react-navigation/native';
import { FlatList, StyleSheet, View } from 'react-native';

import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { column } from './PageParts';
import { previews } from './previews';

export function GalleryList() {
  // The type is written by hand and accepts any string, so the compiler won't notice a name
  // without a route. The names match because the routes are made from the same table.
  const { navigate } = useNavigation<{ navigate(route: string): void }>();
  const colors = useSchemeColors();
  return (
    <FlatList
      contentContainerStyle={column}
      data={Object.keys(previews)}
      keyExtractor={name => name}
      renderItem={({ item: name }) => (
        <KitTouchable noRadius underlayColor={colors.pressed} onPress={() => navigate(name)}>
          <View style={styles.row}>
            <KitText subtitle bold>
              {name}
            </KitText>
            <View aria-hidden>
              <KitIcon name="arrow-right" size={20} color={KitColors.N300} />
            </View>
          </View>
        </KitTouchable>
      )}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: KitSpacing.l,
  },
});
