import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { KitText } from '../text/KitText';
import { KitColors, KitSpacing } from '../tokens';

export interface FieldCaptionProps {
  /** Pass " " for an empty caption, so that the field aligns with a field beside it. */
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  /** Shown at the right end, such as a character count. */
  rightLabel?: string;
  rightLabelStyle?: StyleProp<TextStyle>;
  /** Moves the focus to the field. */
  onPress?(): void;
}

/** The caption above a field. The field itself needs an `aria-label` too: see `nameOf`. */
export function FieldCaption({
  label,
  labelStyle,
  rightLabel,
  rightLabelStyle,
  onPress,
}: FieldCaptionProps) {
  if (!label && !rightLabel) return null;
  return (
    <View style={styles.row}>
      <KitText {...look} onPress={onPress} style={[styles.label, labelStyle]}>
        {label}
      </KitText>
      {rightLabel ? (
        <KitText {...look} style={rightLabelStyle}>
          {rightLabel}
        </KitText>
      ) : null}
    </View>
  );
}

/** The `aria-label` of a field with this caption. */
export const nameOf = (label?: string) => label?.trim() || undefined;

const look = { fontSize: 14, lineHeight: 18, semiBold: true, color: KitColors.N500 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.s, marginBottom: KitSpacing.s },
  label: { flex: 1 },
});
