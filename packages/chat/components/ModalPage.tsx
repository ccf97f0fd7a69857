import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useIsWide } from '~/chatCore/navigation/useIsWide';
import { hostPlatform } from '~/kit/host';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { KitColors } from '~/kit/tokens';

import { CardHeader } from './CardHeader';

/** A screen that opens above the others. In the card of wide web pages it needs a header of its own. */
export function ModalPage({ title, children }: { title: string; children: ReactNode }) {
  const navigation = useNavigation();
  const isCard = useIsWide() && hostPlatform === 'web';
  return (
    <KitSafeAreaView edges={['bottom']} style={styles.page}>
      {isCard && <CardHeader title={title} onClose={() => navigation.goBack()} />}
      <View style={styles.content}>{children}</View>
    </KitSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N0 },
  content: { flex: 1 },
});
