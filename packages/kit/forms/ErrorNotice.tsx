/*
 * Draws the message in white on a rounded box in the scheme's danger colour. The alert role and
 * the assertive live region let screen readers announce it at once, without the focus having to
 * move there.
 */
import { StyleSheet, View } from 'react-native';

import { KitText } from '../text/KitText';
import { KitRadius, KitSpacing } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';

/** An error message, shown below a field. */
export function ErrorNotice({ message }: { message: string }) {
  const colors = useSchemeColors();
  return (
    <View
      role="alert"
      aria-live="assertive"
      style={[styles.notice, { backgroundColor: colors.danger }]}>
      <KitText white fontSize={16}>
        {message}
      </KitText>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: {
    width: '100%',
    paddingVertical: KitSpacing.m,
    paddingHorizontal: KitSpacing.l,
    borderRadius: KitRadius.m,
  },
});
