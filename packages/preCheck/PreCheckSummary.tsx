/*
 * Draws one pressable row with a title, a stack of avatars and an icon, and leaves what a press
 * does to its caller. The avatars count as one image for assistive technology, labelled with the
 * full names joined by commas, and the icon is hidden from it because it adds no information.
 */
import { StyleSheet, View } from 'react-native';

import { getFullName } from '~/checkIn/households';
import { ProfileAvatarStack } from '~/checkIn/ProfileAvatarStack';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import type { PeopleProfile } from '~/service/PeopleService';

interface PreCheckSummaryProps {
  title: string;
  profiles: PeopleProfile[];
  /**
   * Used twice, as the underlay of the touchable and as the border around the avatars, so both
   * change together.
   */
  color: string;
  icon: IconName;
  onPress(): void;
}

/** Who is in a pass or under a security code. */
export const PreCheckSummary = ({
  title,
  profiles,
  color,
  icon,
  onPress,
}: PreCheckSummaryProps) => (
  <KitTouchable role="button" noRadius underlayColor={color} onPress={onPress}>
    <View style={styles.row}>
      <View style={styles.texts}>
        <KitText white numberOfLines={1}>
          {title}
        </KitText>
        <View role="img" aria-label={profiles.map(getFullName).join(', ')}>
          <ProfileAvatarStack users={profiles} size={28} borderWidth={2} borderColor={color} />
        </View>
      </View>
      <View aria-hidden>
        <KitIcon name={icon} size={20} color={KitColors.N0} />
      </View>
    </View>
  </KitTouchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    paddingTop: KitSpacing.l,
    paddingHorizontal: KitSpacing.l,
  },
  texts: { flex: 1, gap: KitSpacing.s, overflow: 'hidden' },
});
