/*
 * Lays out the cover, name and type of a group in a row, with the description below. The cover's
 * address reaches the avatar only if isPlatformImage accepts it, and the icon is passed along in
 * either case.
 */
import { StyleSheet, View } from 'react-native';

import { KitAvatar, KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { getGroupTypeDisplayName } from '~/listItems/groupSchedule';

import { isPlatformImage } from '../../isPlatformImage';

interface ChannelDetailHeaderProps {
  /** URL template of the cover. */
  coverUrl?: string;
  name?: string;
  /**
   * Cut to three lines at first, and expandable.
   */
  description?: string;
  /** The name of the group's type, such as "small_group". */
  groupType?: string;
}

/**
 * Boolean() matters for the type and the description: an empty string before && would itself be
 * rendered in the View, and React Native allows text only inside of a text component.
 */
export const ChannelDetailHeader = ({
  coverUrl,
  name,
  description,
  groupType,
}: ChannelDetailHeaderProps) => (
  <View style={styles.header}>
    <View style={styles.row}>
      <KitAvatar
        size={96}
        imageUrl={isPlatformImage(coverUrl) ? coverUrl : undefined}
        IconComponent={<KitIcon name="channel" size={54} color={KitColors.N0} />}
      />
      <View style={styles.texts}>
        <KitText h1 role="heading" numberOfLines={2}>
          {name}
        </KitText>
        {Boolean(groupType) && (
          <KitText fontSize={14} color={KitColors.N500} style={styles.type}>
            {getGroupTypeDisplayName(groupType)}
          </KitText>
        )}
      </View>
    </View>
    {Boolean(description) && (
      <KitText expandable numberOfLines={3}>
        {description}
      </KitText>
    )}
  </View>
);

const styles = StyleSheet.create({
  header: { gap: KitSpacing.l },
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.l },
  texts: { flex: 1 },
  type: { textTransform: 'capitalize' },
});
