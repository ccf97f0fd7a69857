import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useIsWide } from '~/chatCore/navigation/useIsWide';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

/** Shown to users without a conversation. It says how to start one, if they may. */
export function EmptyConversationList({ canCreate }: { canCreate: boolean }) {
  const { t } = useTranslation('messaging');
  const isWide = useIsWide();
  const guidance = canCreate
    ? [t(isWide ? 'newMessageGuidance' : 'directMessageGuidance')]
    : [t('youHaventBeenAddedToAnyGroupsNotice'), t('groupMembershipGuidance')];
  return (
    <View style={styles.page}>
      <KitIcon name="messaging" size={44} color="#999b9e" />
      <KitText role="heading" black bold center fontSize={26} lineHeight={32}>
        {t(canCreate ? 'letsGetTheConversationStarted' : 'nothingToSeeHereYet')}
      </KitText>
      {guidance.map(text => (
        <KitText key={text} gray center fontSize={16} lineHeight={24}>
          {text}
        </KitText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.l,
    padding: KitSpacing.xxl,
    backgroundColor: KitColors.N0,
  },
});
