/*
 * Draws a pressable row with a plus icon and a text, and leaves the adding of a part to its caller
 * through `onPress`. A caller's title replaces the translated default only if it is neither null
 * nor undefined, so an empty string would show as no text.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { HoverTouchableHighlight } from '~/kit/touch/HoverTouchableHighlight';

interface AddGiftLinkProps {
  /** Default: "Add another gift". */
  title?: string;
  onPress(): void;
}

/** Splits the gift over one more fund. */
export function AddGiftLink({ title, onPress }: AddGiftLinkProps) {
  const { t } = useTranslation('giving');
  return (
    <HoverTouchableHighlight onPress={onPress} style={styles.link}>
      <View style={styles.row}>
        <View aria-hidden>
          <KitIcon name="plus-large" size={12} />
        </View>
        <KitText black bold fontSize={14}>
          {title ?? t('addAnotherGift')}
        </KitText>
      </View>
    </HoverTouchableHighlight>
  );
}

/**
 * The minimum height keeps the row easy to press although its text and icon are small.
 */
const styles = StyleSheet.create({
  link: { minHeight: 44, borderRadius: KitRadius.m },
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
});
