import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { OnWhite } from '~/kit/OnWhite';
import { KitColors } from '~/kit/tokens';

/** The white area for the chat: below the player on small screens, beside it on large ones. */
export const ChatColumn = ({ isSmall, children }: { isSmall: boolean; children: ReactNode }) => (
  <View style={[styles.column, isSmall ? styles.small : styles.large]}>
    <OnWhite>{children}</OnWhite>
  </View>
);

const styles = StyleSheet.create({
  column: { overflow: 'hidden', backgroundColor: KitColors.N0 },
  small: { flex: 1, width: '100%' },
  large: { width: 400, height: '100%' },
});
