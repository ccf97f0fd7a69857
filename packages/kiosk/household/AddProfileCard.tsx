/*
 * Draws a dashed card that is a single button with an icon above its title, and leaves the effect
 * of a press to the caller.
 */
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

/** Stands where the cards of a household's children will be. */
export const AddProfileCard = ({ title, onPress }: { title: string; onPress(): void }) => (
  <KitTouchable
    role="button"
    aria-label={title}
    onPress={onPress}
    borderRadius={KitRadius.l}
    style={styles.card}>
    <View style={styles.content}>
      <KitIcon name="add" size={36} color={KitColors.N900} />
      <KitText bold black fontSize={20}>
        {title}
      </KitText>
    </View>
  </KitTouchable>
);

/**
 * The size is fixed and includes the border: 222 less 2 on each side leaves 218 for the content,
 * so a longer title wraps.
 */
const styles = StyleSheet.create({
  card: {
    width: 222,
    height: 380,
    margin: KitSpacing.s,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: KitColors.N300,
    borderRadius: KitRadius.l,
  },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: KitSpacing.m },
});
