/*
 * Renders the top of a group's page from the group record alone: the avatar beside the name, with
 * a line of facts below.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitAvatar, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { createImageUrl } from '~/kit/utilities/images';
import { getGroupTypeDisplayName } from '~/listItems/groupSchedule';

import type { Group } from '../groupRecords';

/** The picture, the name, the size and the type of a group. */
export function GroupHeader({ group, isLarge }: { group: Group; isLarge?: boolean }) {
  const { t } = useTranslation('groups');
  // A group without a member count is shown with 0 members.
  const { name, member_count: count = 0, _embedded } = group;
  // The type may be absent. The filter below then drops it along with its bullet, so the line
  // shows just the number of members.
  const type = getGroupTypeDisplayName(_embedded?.type?.name);
  return (
    <View style={styles.header}>
      <KitAvatar size={96} imageUrl={createImageUrl(_embedded?.image?.id)} nickname={name} />
      <View style={styles.texts}>
        <KitText
          role="heading"
          aria-level={1}
          extraBold
          fontSize={isLarge ? 28 : 22}
          color={KitColors.N900}>
          {name}
        </KitText>
        <KitText fontSize={14} color={KitColors.N500} style={styles.facts}>
          {[t('membersWithCount', { count }), type].filter(Boolean).join(' • ')}
        </KitText>
      </View>
    </View>
  );
}

/**
 * The capitals come from the style, so the translated texts stay as they are. The flex on the
 * texts keeps a long name within the width that the avatar leaves.
 */
const styles = StyleSheet.create({
  header: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: KitSpacing.l },
  texts: { flex: 1, gap: KitSpacing.xs },
  facts: { textTransform: 'capitalize' },
});
