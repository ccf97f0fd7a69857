/*
 * Shows the people of a direct conversation, the actions for a person, and a button that hides the
 * conversation after a question. The loading state appears only while there are no members, so a
 * list that is there stays without it.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { KitButton, LoadStatus } from '~/kit/KitComponents';
import { kitAlert } from '~/kit/overlays/kitAlert';
import { KitSpacing } from '~/kit/tokens';

import { useHideConversation } from '../../dialogs/useHideConversation';
import { usePersonActions } from '../../dialogs/usePersonActions';
import { MemberSection } from './MemberSection';
import { useMembers } from './useMembers';

/** The details of a direct conversation: its people, and a button to hide it. */
export function DirectDetails({ channel }: { channel: GroupChannel }) {
  const { t } = useTranslation(['messaging', 'common']);
  const { members, load } = useMembers(channel);
  const { isHiding, hide } = useHideConversation();
  // One object serves two places: open goes to the member list, and the overlays must be rendered
  // below for its dialogs to appear.
  const person = usePersonActions(channel);

  // Only the destructive button calls hide, and cancelling has no handler.
  const askToHide = () =>
    kitAlert(t('messaging:hideConversationTitle'), t('messaging:hideConversationDescription'), [
      { text: t('common:buttonTitleCancel'), style: 'cancel' },
      { text: t('messaging:hide'), style: 'destructive', onPress: () => void hide(channel) },
    ]);

  return (
    <View style={styles.details}>
      <MemberSection isDirect isRestricted onMemberEditPress={person.open} />
      {!members.length && <LoadStatus load={load} />}
      <KitButton
        secondary
        title={t('messaging:hideConversation')}
        isLoading={isHiding}
        onPress={askToHide}
      />
      {person.overlays}
    </View>
  );
}

const styles = StyleSheet.create({ details: { gap: KitSpacing.xl } });
