/*
 * Looks like a filled-in input but is a button: a caption, the value on one line and a pencil. It
 * holds no state and just calls onPress. Screen readers get one name for the whole row, made of
 * the label and, unless it is secret, the value.
 */
import { Platform, StyleSheet, Text, View } from 'react-native';

import { FieldCaption } from '~/kit/fields/FieldCaption';
import { useFieldText } from '~/kit/fields/useFieldText';
import { KitIcon, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius } from '~/kit/tokens';

interface ValueRowProps {
  label: string;
  /**
   * A missing or empty value leaves an empty box, and the spoken name is then the label alone.
   */
  value?: string | null;
  /** Screen readers don't say the value. */
  isSecret?: boolean;
  onPress(): void;
}

/** A value of the account that is changed elsewhere, as in a dialog. */
export function ValueRow({ label, value, isSecret, onPress }: ValueRowProps) {
  const text = useFieldText(16);
  // The label "City" with the value "Austin" becomes "City, Austin". For a secret the second part
  // is false and is filtered out, so no comma is left over.
  const name = [label, !isSecret && value].filter(Boolean).join(', ');
  // The caption is hidden from screen readers on every platform, because the name of the button
  // already contains the label and people would hear it twice.
  return (
    <View>
      <View aria-hidden importantForAccessibility="no-hide-descendants">
        <FieldCaption label={label} />
      </View>
      <KitTouchable
        aria-label={name}
        borderRadius={KitRadius.m}
        onPress={onPress}
        style={styles.box}>
        <View style={styles.row}>
          <Text allowFontScaling={false} numberOfLines={1} style={[text, styles.text]}>
            {value}
          </Text>
          <KitIcon name="edit" size={20} color={KitColors.N900} />
        </View>
      </KitTouchable>
    </View>
  );
}

/**
 * The text alignment is set on the web only. Elsewhere false is spread, which adds nothing.
 */
const styles = StyleSheet.create({
  box: {
    minHeight: 44,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: KitColors.N100,
    borderRadius: KitRadius.m,
    backgroundColor: KitColors.N0,
  },
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 14, gap: 8 },
  text: { flex: 1, color: KitColors.N900, ...(Platform.OS === 'web' && { textAlign: 'left' }) },
});
