import { useState } from 'react';
import {
  AppRegistry,
  Pressable,
  type RootTag,
  ScrollView,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { hostPlatform } from '~/kit/host';
import { clearAll } from '~/kit/storage/plainStore';

import { type DevModule, devModules } from './devModules';

/** The developer menu: starts other roots in its own place. */
export function Dev({ rootTag }: { rootTag: RootTag }) {
  const [missing, setMissing] = useState<DevModule>();

  const start = (module: DevModule) => {
    if (!AppRegistry.getAppKeys().includes(module.id)) {
      setMissing(module);
      return;
    }
    const view = hostPlatform === 'web' ? document.getElementById('root') : rootTag;
    AppRegistry.runApplication(module.id, {
      rootTag: view as RootTag,
      initialProps: module.initialProps,
    });
  };

  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.list}>
        {devModules.map(module => (
          <MenuButton key={module.title} title={module.title} onPress={() => start(module)} />
        ))}
      </ScrollView>
      <View style={styles.footer}>
        {missing && (
          <Text role="alert" style={styles.notice}>
            {`“${missing.title}” is not part of this build yet: no root is registered as “${missing.id}”.`}
          </Text>
        )}
        <MenuButton primary title="Clear Storage" onPress={clearStorage} />
      </View>
    </SafeAreaView>
  );
}

async function clearStorage() {
  try {
    await clearAll();
    console.log('Storage cleared.');
  } catch {
    // nothing was cleared, and the menu stays as it is
  }
}

interface MenuButtonProps {
  title: string;
  primary?: boolean;
  onPress: () => void;
}

function MenuButton({ title, primary = false, onPress }: MenuButtonProps) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        primary && styles.primaryButton,
        pressed && styles.pressed,
      ]}>
      <Text style={[styles.buttonText, primary && styles.primaryButtonText]}>{title}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#FFFFFF' },
  list: { padding: 16, gap: 8 },
  footer: { padding: 16, gap: 12, borderTopWidth: 1, borderTopColor: '#E3E5EA' },
  notice: { color: '#8A4B00', fontSize: 14, lineHeight: 20 },
  button: {
    minHeight: 48,
    paddingHorizontal: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#F0F2F5',
  },
  primaryButton: { backgroundColor: '#2F4BD8' },
  pressed: { opacity: 0.7 },
  buttonText: { fontSize: 16, fontWeight: '600', color: '#1E2330' },
  primaryButtonText: { color: '#FFFFFF' },
});
