/*
 * Switches between two views with a single piece of state: a list of sample pages, and the page
 * whose button was pressed. Each view brings its own safe area provider, because only one of them
 * is rendered at a time.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import settings from '#settings';

import { BlockPageApp } from '~/blocks/page/BlockPageApp';
import { KitButton } from '~/kit/KitComponents';
import { KitSafeAreaProvider, KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { KitList } from '~/kit/lists/KitList';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { samplePages } from './samplePages';

/** The list of sample pages. An opened page stays until the shell closes the screen. */
export default function BlocksScreen() {
  // Holds the page's properties, not its index or title; undefined means that the list shows.
  // Nothing here sets it back.
  const [opened, setOpened] = useState<(typeof samplePages)[number]['page']>();
  // The sample's properties are spread last, so a sample can replace the app key and the guest
  // token given here.
  if (opened) {
    return (
      <KitSafeAreaProvider>
        <BlockPageApp appKey="CHURCH" guestToken={settings.sandbox.guestToken} {...opened} />
      </KitSafeAreaProvider>
    );
  }
  // Rows are keyed by their index, which is enough for a list that isn't reordered while it shows,
  // and permits equal titles.
  return (
    <KitSafeAreaProvider>
      <KitSafeAreaView style={styles.screen}>
        <KitList
          testID="ScrollView"
          style={styles.list}
          keyboardShouldPersistTaps="handled"
          data={samplePages}
          keyExtractor={(_, index) => `${index}`}
          renderItem={({ item }) => (
            <KitButton
              secondary
              title={item.title}
              marginTop={20}
              onPress={() => setOpened(item.page)}
            />
          )}
        />
      </KitSafeAreaView>
    </KitSafeAreaProvider>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, margin: KitSpacing.l, backgroundColor: KitColors.N0 },
  list: { height: '100%' },
});
