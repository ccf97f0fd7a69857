import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

/** A notice of the chat service, such as "Ann joined". */
export const Admin = ({ message }: { message: string }) => (
  <View style={styles.notice}>
    <KitText center fontSize={12}>
      {message}
    </KitText>
  </View>
);

const styles = StyleSheet.create({
  notice: { paddingVertical: KitSpacing.m, paddingHorizontal: KitSpacing.xl },
});
