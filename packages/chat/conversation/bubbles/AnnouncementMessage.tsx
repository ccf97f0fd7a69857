/*
 * Draws an announcement as a bordered card with a banner above the text, or as plain text when the
 * message data names no banner picture. TextMessage renders the words in both cases, so links and
 * mentions look the same as in ordinary messages.
 */
import { StyleSheet, View } from 'react-native';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { readMessageData } from '~/chatCore/sdk/messageData';
import { KitImage } from '~/kit/KitComponents';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { TextMessage } from './TextMessage';

/** A text of the church, below its picture if it has one. */
export function AnnouncementMessage({ message }: { message: GroupMessage }) {
  const colors = useSchemeColors();
  const { bannerImageUrl } = readMessageData(message);
  // An empty address counts as no picture too, so no blank banner is left above the text.
  if (!bannerImageUrl) return <TextMessage message={message} />;
  return (
    <View style={[styles.card, { borderColor: colors.border }]}>
      <View style={[styles.banner, { backgroundColor: colors.fill }]}>
        <KitImage source={{ uri: bannerImageUrl }} style={StyleSheet.absoluteFill} />
      </View>
      <View style={styles.text}>
        <TextMessage message={message} />
      </View>
    </View>
  );
}

/**
 * The picture is positioned absolutely and adds no height, so the banner needs its fixed 96
 * points.
 */
const styles = StyleSheet.create({
  card: {
    width: '100%',
    marginTop: KitSpacing.xs,
    borderWidth: 1,
    borderRadius: KitRadius.l,
    overflow: 'hidden',
  },
  banner: { height: 96 },
  text: { padding: KitSpacing.m },
});
