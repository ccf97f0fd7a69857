import { StyleSheet, View } from 'react-native';

import { KitText } from '../text/KitText';
import { KitColors, KitRadius, KitSpacing } from '../tokens';

/** Says below a field what is wrong with it. */
export const ErrorNotice = ({ message }: { message: string }) => (
  <View role="alert" aria-live="assertive" style={styles.notice}>
    <KitText white fontSize={16}>
      {message}
    </KitText>
  </View>
);

const styles = StyleSheet.create({
  notice: {
    width: '100%',
    paddingVertical: KitSpacing.m,
    paddingHorizontal: KitSpacing.l,
    borderRadius: KitRadius.m,
    backgroundColor: KitColors.R500,
  },
});
