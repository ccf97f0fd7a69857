/*
 * Draws one row with an avatar and a name, which the dialogs about a person share. The picture
 * comes from `pictureOf`, so senders and channel members both work.
 */
import { StyleSheet, View } from 'react-native';

import { KitAvatar, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { type ChatPerson, pictureOf } from './ChatPerson';

/** The picture and the name of a person. */
export const PersonLine = ({ user }: { user: ChatPerson }) => (
  <View style={styles.line}>
    <KitAvatar size={36} nickname={user.nickname} imageUrl={pictureOf(user)} />
    <KitText semiBold color={KitColors.N900} style={styles.name}>
      {user.nickname}
    </KitText>
  </View>
);

/**
 * Lets a long name give way within the row instead of running past its edge.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m },
  name: { flexShrink: 1 },
});
