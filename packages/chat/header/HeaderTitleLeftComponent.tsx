/*
 * Draws the pressable title of a conversation: avatar, name, member count and an arrow. The avatar
 * and the count depend on the channel, so the name can already show while the channel is null.
 */
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { ChannelAvatar } from '../ChannelAvatar';

interface HeaderTitleLeftComponentProps {
  channel: GroupChannel | null;
  channelName?: string;
  /** The width of the window. */
  width: number;
  onPress(): void;
}

/** The title of a conversation on phones. A press opens its details. */
export function HeaderTitleLeftComponent({
  channel,
  channelName,
  width,
  onPress,
}: HeaderTitleLeftComponentProps) {
  const { t } = useTranslation('groups');
  // An undefined or empty name hides the whole title, and with it the way to the details.
  if (!channelName) return null;
  // Undefined without a channel, which hides the line; a count of 0 would still be shown.
  const count = channel?.memberCount;
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
      {channel && <ChannelAvatar channel={channel} customSize={35} />}
      <View style={{ maxWidth: width / 2.3 }}>
        <KitText black bold fontSize={16} numberOfLines={1}>
          {channelName}
        </KitText>
        {count !== undefined && (
          <KitText fontSize={14} numberOfLines={1} color={KitColors.N500} style={styles.count}>
            {t('membersWithCount', { count })}
          </KitText>
        )}
      </View>
      <View aria-hidden style={styles.arrow}>
        <KitIcon name="arrow-right" size={20} color={KitColors.N1000} />
      </View>
    </Pressable>
  );
}

/**
 * The negative arrow margin cancels the row's gap, so the arrow sits right beside the texts.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  pressed: { opacity: 0.5 },
  count: { marginTop: -5 },
  arrow: { marginLeft: -KitSpacing.s },
});
