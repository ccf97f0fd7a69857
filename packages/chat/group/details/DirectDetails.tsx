import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { hideChannel } from '~/chatCore/store/channelActions';
import { userIdSelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { setChannel } from '~/chatCore/store/conversation';
import type { ChannelMember } from '~/chatCore/store/records';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitButton, KitSnack, LoadStatus } from '~/kit/KitComponents';
import { kitAlert } from '~/kit/overlays/kitAlert';
import { KitSpacing } from '~/kit/tokens';

import { chatConstants } from '../../chatConstants';
import { usePersonActions } from '../../dialogs/usePersonActions';
import { useChatNavigation } from '../../navigation/useChatNavigation';
import { MemberSection } from './MemberSection';
import { useMembers } from './useMembers';

/** The details of a direct conversation: its people, and a button to hide it. */
export function DirectDetails({ channel }: { channel: GroupChannel }) {
  const { t } = useTranslation(['messaging', 'common']);
  const dispatch = useDispatch<ChatDispatch>();
  const chat = useChatNavigation();
  const userId = useSelector(userIdSelector);
  const { members, load } = useMembers(channel);
  const shown = members.filter(({ isBlockedByMe }) => !isBlockedByMe);
  const { running, run } = useOneAtATime<'hiding'>();

  const hide = () =>
    run('hiding', async () => {
      if (!(await dispatch(hideChannel(channel))))
        return void KitSnack.show(t('messaging:errorMessage'));
      dispatch(setChannel(null));
      chat.open(chatConstants.CHANNEL_LIST_SCREEN);
    });

  /** A conversation with nobody left in it isn't shown any longer. */
  function hideIfEmpty(blocked: { userId: string }) {
    const isLeft = (member: ChannelMember) =>
      member.userId !== userId && member.userId !== blocked.userId;
    if (!shown.some(isLeft)) void hide();
  }
  const person = usePersonActions(channel, hideIfEmpty);

  const askToHide = () =>
    kitAlert(t('messaging:hideConversationTitle'), t('messaging:hideConversationDescription'), [
      { text: t('common:buttonTitleCancel'), style: 'cancel' },
      { text: t('messaging:hide'), style: 'destructive', onPress: () => void hide() },
    ]);

  return (
    <View style={styles.details}>
      <MemberSection isDirect isRestricted onMemberEditPress={person.open} />
      {!members.length && <LoadStatus load={load} />}
      <KitButton
        secondary
        title={t('messaging:hideConversation')}
        isLoading={running === 'hiding'}
        onPress={askToHide}
      />
      {person.overlays}
    </View>
  );
}

const styles = StyleSheet.create({ details: { gap: KitSpacing.xl } });
