import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { KitText } from '../text/KitText';
import { KitColors, KitSpacing } from '../tokens';

export interface FieldCaptionProps {
  /** One blank keeps the height of a caption, so that a field stands level with its neighbour. */
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  /** Stands at the other end, such as the count of characters. */
  rightLabel?: string;
  rightLabelStyle?: StyleProp<TextStyle>;
}

/** The caption above a field. The field repeats it as its own name for screen readers. */
export function FieldCaption({
  label,
  labelStyle,
  rightLabel,
  rightLabelStyle,
}: FieldCaptionProps) {
  if (!label && !rightLabel) return null;
  return (
    <View style={styles.row}>
      <KitText {...look} style={[styles.label, labelStyle]}>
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

/** What a screen reader calls a field with this caption. */
export const nameOf = (label?: string) => label?.trim() || undefined;

const look = { fontSize: 14, lineHeight: 18, semiBold: true, color: KitColors.N500 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.s, marginBottom: KitSpacing.s },
  label: { flex: 1 },
});
