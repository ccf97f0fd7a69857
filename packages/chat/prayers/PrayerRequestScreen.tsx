/*
 * One form with two uses, chosen by whether the route's `prayerRequest` leads to a known message.
 * Without one, it sends the text as a new prayer request. With one, it marks that request as
 * answered and can send the text as an update. The text lives in a draft whose key depends on the
 * request, and both uses go through `useSend`, which also gets the function that removes the
 * draft.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useStore } from 'react-redux';

import { getShortChannelUrl } from '~/chatCore/channelText';
import { useRouteParams } from '~/chatCore/navigation/useRouteParams';
import { readMessageData } from '~/chatCore/sdk/messageData';
import type { ChatRootState } from '~/chatCore/store/chatStore';
import {
  sendPrayerRequestMessage,
  updatePrayerRequestAnswered,
} from '~/chatCore/store/messageActions';
import { hostPlatform } from '~/kit/host';
import { KitInput, KitSnack, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { PickerPage } from '../attachments/PickerPage';
import { type PickerProps, useClosePicker } from '../attachments/useClosePicker';
import { useFormDraft } from '../attachments/useFormDraft';
import { usePageChannel } from '../attachments/usePageChannel';
import { useSend } from '../attachments/useSend';
import { chatConstants } from '../chatConstants';
import { useChatNavigation } from '../navigation/useChatNavigation';

/** The prayer request that the user marks as answered. It stays the same while the form is open. */
function useAnsweredRequest() {
  // The id may be a text when it comes from a browser's address, hence the `Number` in the search:
  // `'42'` finds the message 42.
  const { prayerRequest: messageId } = useRouteParams<{ prayerRequest: number }>();
  const { getState } = useStore<ChatRootState>();
  // The initializer runs once, so later changes in the store don't swap the request under the
  // user. A request that is in neither list at that moment stays undefined, and the page is then
  // the form for a new one.
  const [request] = useState(() => {
    const { prayerList, messageList } = getState().chat;
    return [...prayerList, ...messageList].find(message => message.messageId === Number(messageId));
  });
  return messageId ? request : undefined;
}

/** Asks a conversation to pray, or tells it how a prayer was answered. */
export function PrayerRequestScreen({ togglePopup }: PickerProps) {
  const { t } = useTranslation(['messaging', 'common']);
  const chat = useChatNavigation();
  const channel = usePageChannel();
  const request = useAnsweredRequest();
  const close = useClosePicker({ togglePopup });
  // The answer to message 42 has the draft `prayer/42`, and a new request has `prayer/`, so the
  // two texts don't mix.
  const [text, setText, removeText] = useFormDraft(`prayer/${request?.messageId ?? ''}`);

  const { send, isSending } = useSend(() => {
    if (request) KitSnack.show(t('messaging:prayerRequestUpdated'));
    // Closing comes before opening, because `chat.open` finds its way from the pages in front. The
    // conversation is opened only for an answer with a text, which has a new message to show
    // there.
    const wasOpen = close();
    if (wasOpen && request && text)
      chat.open(chatConstants.CHAT_SCREEN, { channelId: getShortChannelUrl(channel?.url) });
  }, removeText);

  function answer({ messageId, data }: NonNullable<typeof request>) {
    // The other fields of the message's data are copied, so that the change adds `isAnswered`
    // without losing them.
    const answered = { ...readMessageData({ data }), isAnswered: true } as const;
    const update = sendPrayerRequestMessage(channel, text, { answeredId: messageId });
    const change = updatePrayerRequestAnswered(channel, messageId, answered);
    // The text is optional here. With one, `send` gets the change and then the update, which names
    // the request in `answeredId`; with an empty text it gets the change alone.
    void send(change, ...(text ? [update] : []));
  }

  // A new request needs a text, so until there is one `PickerPage` gets no `onSend`. An answer
  // always has one.
  const ask = text ? () => void send(sendPrayerRequestMessage(channel, text)) : undefined;
  return (
    <PickerPage
      togglePopup={togglePopup}
      isSending={isSending}
      title={t(request ? 'messaging:titleAnsweredPrayer' : 'messaging:titleNewPrayerRequest')}
      sendTitle={t(request ? 'common:buttonTitleUpdate' : 'messaging:send')}
      onClose={close}
      onSend={request ? () => answer(request) : ask}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        {request && (
          <KitText color={KitColors.N900} fontSize={18}>
            &quot;{request.message}&quot;
          </KitText>
        )}
        <KitInput
          label={t(request ? 'messaging:prayerUpdateLabel' : 'messaging:prayerRequestLabel')}
          placeholder={t(
            request ? 'messaging:prayerUpdatePlaceholder' : 'messaging:prayerRequestPlaceholder',
          )}
          multiline
          autoFocus
          value={text}
          onChangeText={setText}
          inputStyle={hostPlatform === 'web' && styles.text}
        />
      </ScrollView>
    </PickerPage>
  );
}

/**
 * At the bottom, 96 takes the place of the general padding.
 */
const styles = StyleSheet.create({
  form: { gap: KitSpacing.l, padding: KitSpacing.l, paddingBottom: 96 },
  text: { height: 100 },
});
