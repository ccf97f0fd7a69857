/*
 * Stacks an icon, a title and a text, which the callers pass in already translated. The status
 * role lets screen readers announce the notice without moving the focus to it.
 */
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

/** A title and an explanation in place of the chat. */
export const ChatNotice = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.notice} role="status">
    <KitIcon name="circle-outline-messages" size={78} color={KitColors.N300} />
    <KitText h2 center fontWeight="900" color={KitColors.N900} style={styles.title}>
      {title}
    </KitText>
    <KitText body1 center color={KitColors.N500}>
      {text}
    </KitText>
  </View>
);

/**
 * The notice is centred only horizontally. Its vertical position is up to the parent.
 */
const styles = StyleSheet.create({
  notice: { alignItems: 'center', padding: KitSpacing.xl },
  title: { marginTop: KitSpacing.l, marginBottom: KitSpacing.s },
});
