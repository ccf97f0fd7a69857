/*
 * Shows one button per entry of `devModules` and hands the chosen entry, with the menu's own root
 * tag, to `startRoot`. An entry whose root isn't registered leaves the menu in place and is named
 * in an alert above the button that clears the storage. That button works apart from the rows and
 * reports to the console alone.
 */
import { useState } from 'react';
import { AppRegistry, type RootTag, ScrollView, StyleSheet, View } from 'react-native';

import { KitButton, KitText } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { clearAll } from '~/kit/storage/plainStore';
import { ThemeContextWrapper } from '~/kit/ThemeContext';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { type DevModule, devModules } from './devModules';
import { startRoot } from './startRoot';

/** The developer menu. It starts other roots, which replace the menu. */
export function Dev({ rootTag }: { rootTag: RootTag }) {
  // The last entry that couldn't start, or undefined before the first such press. The alert names
  // both its title and its id, since several rows can share one root.
  const [missing, setMissing] = useState<DevModule>();

  const start = (module: DevModule) => {
    // React Native throws when asked to run a key that isn't registered, so the check comes first
    // and turns this into a readable message.
    if (!AppRegistry.getAppKeys().includes(module.id)) {
      setMissing(module);
      return;
    }
    // Passes on the tag of the view that holds the menu, which is why the new root takes the
    // menu's place.
    startRoot(module, rootTag);
  };

  return (
    <ThemeContextWrapper theme="light">
      <KitSafeAreaView style={styles.screen}>
        <ScrollView contentContainerStyle={styles.list}>
          {devModules.map(module => (
            <KitButton
              key={module.title}
              secondary
              title={module.title}
              onPress={() => start(module)}
            />
          ))}
        </ScrollView>
        <View style={styles.footer}>
          {missing && (
            <KitText role="alert" color={KitColors.Y700}>
              {`“${missing.title}” can’t start: no root is registered as “${missing.id}”.`}
            </KitText>
          )}
          <KitButton title="Clear Storage" onPress={clearStorage} />
        </View>
      </KitSafeAreaView>
    </ThemeContextWrapper>
  );
}

/**
 * Catches its own failure because the button doesn't handle a rejected promise; a missing message
 * in the console is then the only sign.
 */
async function clearStorage() {
  try {
    await clearAll();
    console.log('Storage cleared.');
  } catch {
    // nothing was cleared
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: KitColors.N0 },
  list: { padding: KitSpacing.l, gap: KitSpacing.s },
  footer: {
    padding: KitSpacing.l,
    gap: KitSpacing.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: KitColors.N150,
  },
});
