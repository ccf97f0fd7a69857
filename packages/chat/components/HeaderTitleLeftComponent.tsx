/*
 * Shows a pressable row with a picture, a name, a member count and an arrow. The name alone
 * decides whether there is a row; the picture and the count join it when the channel is there.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { ChannelAvatar } from './ChannelAvatar';

interface HeaderTitleLeftComponentProps {
  onPress(): void;
  channel: GroupChannel | null;
  channelName?: string;
  /** The width of the window. */
  width: number;
}

/** The conversation's picture, name and members, in its header on phones. A press opens the details. */
export function HeaderTitleLeftComponent(props: HeaderTitleLeftComponentProps) {
  const { onPress, channel, channelName, width } = props;
  const { t } = useTranslation('groups');
  // Stays below `useTranslation`, since hooks must run on every render, also while there is no
  // name.
  if (!channelName) return null;
  // The name gets at most the window's width divided by 2.3, about 170 of 390 points, which leaves
  // room for the picture and the arrow. A count of 0 is still shown; only an undefined one is left
  // out.
  return (
    <TouchableOpacity role="button" activeOpacity={0.5} onPress={onPress} style={styles.row}>
      {channel && <ChannelAvatar channel={channel} customSize={35} />}
      <View style={styles.texts}>
        <KitText black bold fontSize={16} numberOfLines={1} style={{ maxWidth: width / 2.3 }}>
          {channelName}
        </KitText>
        {channel?.memberCount !== undefined && (
          <KitText color={KitColors.N500} fontSize={14} numberOfLines={1} style={styles.members}>
            {t('membersWithCount', { count: channel.memberCount })}
          </KitText>
        )}
      </View>
      <KitIcon name="arrow-right" color={KitColors.N1000} size={20} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { marginLeft: KitSpacing.s },
  members: { marginTop: -5 },
});
