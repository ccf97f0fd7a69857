/*
 * Renders a group's header buttons and carries out what they start. A menu, a popup on the web and
 * a modal elsewhere, offers the actions; leaving and deleting first ask in a dialog, while muting
 * starts at once. Each action runs under one shared "running" state, which puts a loader in the
 * place of the menu button. The channel is closed only after the service has accepted the leaving
 * or deleting.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { getShortChannelUrl } from '~/chatCore/channelText';
import { isGroupManager } from '~/chatCore/isGroupManager';
import { PushPreference } from '~/chatCore/messagingEnums';
import {
  closeChannel,
  deleteChannel,
  onLeaveChannelPress,
  setPushPreference,
} from '~/chatCore/store/channelActions';
import { ownerListSelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { hostPlatform } from '~/kit/host';
import { KitIcon, KitLoader, KitSnack, KitTouchableIcon } from '~/kit/KitComponents';
import { KitPopup } from '~/kit/overlays/KitPopup';
import { useDialogs } from '~/kit/overlays/useDialogs';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { chatConstants } from '../../chatConstants';
import { ActionConfirmModal } from '../../dialogs/ActionConfirmModal';
import { MoreActionModal, MoreActionSheet } from '../../dialogs/MoreActions';
import { useChatNavigation } from '../../navigation/useChatNavigation';

const { CHANNEL_LIST_SCREEN, EDIT_CHANNEL_SCREEN } = chatConstants;

/**
 * Both count as muted, though muting here sets only MentionOnly.
 */
const silent: string[] = [PushPreference.MentionOnly, PushPreference.Off];

/** The buttons in the header of a group's details: edit, mute, leave and delete. */
export function GroupActions({ channel }: { channel: GroupChannel }) {
  const { t } = useTranslation(['groups', 'messaging', 'common']);
  const dispatch = useDispatch<ChatDispatch>();
  const chat = useChatNavigation();
  const managers = useSelector(ownerListSelector);
  const dialogs = useDialogs<'more' | 'leave' | 'delete'>();
  const { running, run } = useOneAtATime<'leaving' | 'deleting' | 'muting'>();
  // the SDK changes the option inside of the channel, which renders nothing
  const [mutedByUser, setMuted] = useState<boolean>();
  // The user's own change wins over the option of the channel. It needs ?? because false, for a
  // group just unmuted, is an answer as well.
  const isMuted = mutedByUser ?? silent.includes(channel.myPushTriggerOption);
  const isManager = isGroupManager(channel);

  // Goes to the list only if closeChannel returns something truthy.
  const close = () => {
    if (dispatch(closeChannel(channel))) chat.open(CHANNEL_LIST_SCREEN);
  };

  const showError = () => KitSnack.show(t('messaging:errorMessage'));

  const leave = () =>
    run('leaving', async () => {
      // A failure stops here, so the group stays open and no farewell is shown.
      if (!(await dispatch(onLeaveChannelPress(channel)))) return void showError();
      close();
      KitSnack.show(t('messaging:youLeft', { group: channel.name }), KitSnack.duration.LONG);
    });

  const remove = () =>
    run('deleting', async () => {
      // says itself when it fails
      if (await dispatch(deleteChannel(channel.url))) close();
    });

  const toggleMute = () =>
    run('muting', async () => {
      // A group with the option Off is muted, so the toggle sets All, and the next one sets
      // MentionOnly, not Off again.
      const preference = isMuted ? PushPreference.All : PushPreference.MentionOnly;
      if (!(await dispatch(setPushPreference(preference, channel.url)))) return void showError();
      // This comes after the service has agreed. isMuted keeps its value from the render, so the
      // message below is still chosen by the state before the change.
      setMuted(!isMuted);
      KitSnack.show(t(isMuted ? 'groups:groupUnmuted' : 'groups:groupMuted'));
    });

  // A sole manager can't leave: with one manager in the list this is false for that manager, with
  // two it is true. Members who don't manage the group can always leave.
  const canLeave = !isManager || managers.length > 1;
  // Only the popup passes closePopup; the modal is one of the dialogs and needs none.
  const getActions = (closePopup?: () => void) => ({
    isManager,
    canLeave,
    isMuted,
    // The popup isn't closed by hand here, as the render leaves it out while the muting is
    // running.
    onMuteGroup() {
      dialogs.close();
      void toggleMute();
    },
    // The popup isn't one of the dialogs, so it is closed separately, and then the question takes
    // the place of the menu.
    onLeaveGroup() {
      closePopup?.();
      dialogs.replaceBy('leave');
    },
    onDeleteGroup() {
      closePopup?.();
      dialogs.replaceBy('delete');
    },
  });

  return (
    <View style={styles.row}>
      {isManager && (
        <KitTouchableIcon
          name="edit"
          aria-label={t('groups:editGroup')}
          color={KitColors.N900}
          buttonSize={40}
          onPress={() =>
            chat.open(EDIT_CHANNEL_SCREEN, { channelId: getShortChannelUrl(channel.url) })
          }
        />
      )}
      {running && <KitLoader small />}
      {!running && hostPlatform === 'web' && (
        <KitPopup
          triggerType="click"
          position="bottom right"
          aria-label={t('common:more')}
          content={close => <MoreActionSheet {...getActions(close)} />}>
          <View style={styles.more}>
            <KitIcon name="action-h" size={20} color={KitColors.N900} />
          </View>
        </KitPopup>
      )}
      {!running && hostPlatform !== 'web' && (
        <KitTouchableIcon
          name="action-h"
          aria-label={t('common:more')}
          color={KitColors.N900}
          buttonSize={40}
          onPress={() => dialogs.open('more')}
        />
      )}
      <MoreActionModal {...dialogs.propsOf('more')} {...getActions()} />
      <ActionConfirmModal
        {...dialogs.propsOf('leave')}
        title={t('groups:labelLeaveGroup')}
        subtitle={t('groups:leaveGroupConfirmation')}
        actionType="leave"
        confirmAction={() => void leave()}
      />
      <ActionConfirmModal
        {...dialogs.propsOf('delete')}
        title={t('groups:labelDeleteGroup')}
        subtitle={t('groups:deleteGroupConfirmation')}
        actionType="delete"
        confirmAction={() => void remove()}
      />
    </View>
  );
}

/**
 * The web trigger is 40 by 40, to match the buttonSize of the touchable icons.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginRight: KitSpacing.s },
  more: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
});
