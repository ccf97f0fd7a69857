/*
 * Asks for confirmation, deletes a message and tells the caller how that went. `ask` starts it: on
 * the web it fills the state behind `dialog`, which the caller has to render, and elsewhere it
 * opens an alert that needs no rendering. Both take their texts from `getQuestion` and lead to
 * `deleteMessage`, which ends in `onDone`. Cancelling never reaches `onDone`.
 */
import debug from 'debug';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { GroupChannel, GroupMessage } from '~/chatClient/GroupChannel';
import { MessageType } from '~/chatCore/messagingEnums';
import { sbDeleteMessage } from '~/chatCore/sdk/messageFunctions';
import { hostPlatform } from '~/kit/host';
import { KitSnack } from '~/kit/KitComponents';
import { kitAlert } from '~/kit/overlays/kitAlert';

import { ActionConfirmModal } from '../dialogs/ActionConfirmModal';
import { kindOf } from '../dialogs/messageKind';

const log = debug('umo:chat:screen:ChatScreen');

const { GroupEvent, Prayer, Text } = MessageType;
const maxQuoteLength = 150;

/**
 * A text of 150 characters stays whole; one of 151 becomes its first 150 and three dots.
 */
const shorten = (text: string) =>
  text.length > maxQuoteLength ? `${text.slice(0, maxQuoteLength)}...` : text;

interface DeleteOptions {
  channel: GroupChannel | null;
  /** The list of prayers quotes them, and says when one was deleted. */
  isPrayerList: boolean;
  /** Called when the message was deleted, and when that has failed. */
  onDone(message: GroupMessage, isDeleted: boolean): void;
}

/** Asks before a message is deleted: in a dialog of the system, or on websites in our own. */
export function useDeleteMessage({ channel, isPrayerList, onDone }: DeleteOptions) {
  const { t } = useTranslation(['messaging', 'common', 'liveChat']);
  // Kept apart from `isAsking`, so that the dialog still has its title and quote after it was told
  // to hide.
  const [message, setMessage] = useState<GroupMessage>();
  const [isAsking, setAsking] = useState(false);

  async function deleteMessage(asked: GroupMessage) {
    try {
      await sbDeleteMessage(channel!, asked);
      if (isPrayerList) KitSnack.show(t('messaging:prayerRequestDeleted'));
      onDone(asked, true);
    } catch (error) {
      log('Could not delete message: ', error);
      KitSnack.show(t('liveChat:deleteMessageError'));
      onDone(asked, false);
    }
  }

  function getQuestion(asked: GroupMessage) {
    const { customType, message: text } = asked;
    // Texts and events share the general title, while the other types are named in it, such as a
    // prayer request.
    const title =
      customType === Text || customType === GroupEvent
        ? t('messaging:deleteMessageConfirmationTitle')
        : t('messaging:deleteMessageConfirmationTitleWithType', { type: kindOf(asked) });
    // Only the list of prayers shortens its quote. Elsewhere a text is quoted in full, and the
    // other types get an empty subtitle.
    if (isPrayerList && customType === Prayer) return { title, subtitle: `"${shorten(text)}"` };
    return { title, subtitle: customType === Text ? `"${text}"` : '' };
  }

  function ask(asked: GroupMessage) {
    if (hostPlatform === 'web') {
      setMessage(asked);
      return setAsking(true);
    }
    const { title, subtitle } = getQuestion(asked);
    kitAlert(title, subtitle, [
      { text: t('common:buttonTitleCancel'), style: 'cancel' },
      { text: t('common:delete'), style: 'destructive', onPress: () => void deleteMessage(asked) },
    ]);
  }

  const dialog = message && (
    <ActionConfirmModal
      {...getQuestion(message)}
      isVisible={isAsking}
      onClose={() => setAsking(false)}
      confirmAction={() => void deleteMessage(message)}
      actionType="delete"
    />
  );
  return { ask, dialog };
}
