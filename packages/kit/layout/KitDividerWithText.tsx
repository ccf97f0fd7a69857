import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitText } from '../text/KitText';
import { KitColors, KitSpacing } from '../tokens';

interface KitDividerWithTextProps {
  text?: string;
  style?: StyleProp<ViewStyle>;
}

/** A line across the page with a word in its middle, such as "or". */
export const KitDividerWithText = ({ text, style }: KitDividerWithTextProps) => (
  <View style={[styles.row, style]}>
    <View style={styles.line} />
    <KitText fontSize={14} style={styles.text}>
      {text}
    </KitText>
    <View style={styles.line} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  line: { flex: 1, borderBottomWidth: 1, borderBottomColor: KitColors.N100 },
  text: { paddingHorizontal: KitSpacing.s },
});
