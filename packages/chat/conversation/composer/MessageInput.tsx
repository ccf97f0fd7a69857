/*
 * Lays out the composer: the field, its buttons, the people to mention, and the parts for
 * attachments and events. The text belongs to the parent: a change leaves through onChangeText and
 * comes back as value, from which each render works out who is mentioned and which buttons fit.
 * Kept here are only the members picked, what is open, and whether the send button is still
 * fading. On sending, the parent gets just the ids of the people mentioned, since it has the text.
 */
import { type MouseEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, Platform, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { EmojiButton } from '~/chatClient/composer/EmojiButton';
import { MessageField } from '~/chatClient/composer/MessageField';
import type { MessageFieldHandle } from '~/chatClient/composer/MessageFieldProps';
import { useEmojiPickerContext } from '~/chatClient/EmojiPickerContext';
import { boldRuns, italicRuns, mentionsOf } from '~/chatClient/messageLinks';
import { isGroupManager } from '~/chatCore/isGroupManager';
import {
  channelSelector,
  memberListSelector,
  sendToChannelSelector,
} from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { getMemberList } from '~/chatCore/store/memberActions';
import type { ChannelMember } from '~/chatCore/store/records';
import { CreateEditGroupEventsModal } from '~/groups/events/CreateEditGroupEventsModal';
import { AnimatedShow } from '~/kit/animation/AnimatedShow';
import { hostPlatform } from '~/kit/host';
import { KitCheckmark, KitText } from '~/kit/KitComponents';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { logEvent } from '~/kit/utilities/logEvent';

import { ActionBar } from '../../attachments/ActionBar';
import { GroupEventCallout } from '../../attachments/GroupEventHints';
import { MessageTypeActionSheet } from '../../attachments/MessageTypeActionSheet';
import { WebActionBar } from '../../attachments/WebActionBar';
import { focusMentionList } from './focusMentionList';
import { MentionList } from './MentionList';
import { completeMention, findCandidates, findMentioned } from './mentions';
import { MessageInputIcon } from './MessageInputIcon';

/**
 * Only the text and its two callbacks are required. With nothing else, this is a plain field with
 * emoji and send buttons, without mentions or attachments.
 */
export interface MessageInputProps {
  value: string;
  onChangeText(text: string): void;
  /** Sends the text. The ids are those of the people whom it mentions. */
  onSendPress(mentionedUserIds: string[]): void;
  /** There is nothing to send. */
  disabled?: boolean;
  /** The text of an existing message is being changed. */
  isEditing?: boolean;
  /** Whether there is a change to save. */
  textChanged?: boolean;
  /**
   * Used only while isEditing is set: the first by the check button and by submitting in the
   * field, the second by the cancel button.
   */
  onConfirmEditingPress?(): void;
  onCancelEditingPress?(): void;
  isThread?: boolean;
  /**
   * Appears in the placeholder and, in a thread, in the label of the checkbox, which is left out
   * without it.
   */
  channelName?: string;
  /** In a thread: changes whether the reply is sent to the channel as well. */
  onToggleSendToChannel?(): void;
  /** False for a message that begins a new conversation: people can only write, and mention nobody. */
  isInConversation?: boolean;
  autoFocus?: boolean;
}

/**
 * Counts the whole placeholder, not just the name. It applies outside the web only.
 */
const maxPlaceholderLength = 25;

function usePlaceholder({ isThread, channelName }: MessageInputProps) {
  const { t } = useTranslation('messaging');
  if (isThread) return t('replyToThread');
  const placeholder = channelName ? t('messageTo', { name: channelName }) : t('message');
  // A placeholder of 25 characters stays whole; one of 40 is cut to 25 and gets three dots.
  const isLong = hostPlatform !== 'web' && placeholder.length > maxPlaceholderLength;
  return isLong ? `${placeholder.slice(0, maxPlaceholderLength)}...` : placeholder;
}

/** The people whom a text mentions, and those whom the user may be about to mention. */
function useMentions(text: string, isInConversation: boolean) {
  const dispatch = useDispatch<ChatDispatch>();
  const members = useSelector(memberListSelector);
  const url = useSelector(channelSelector)?.url;
  // The members picked from the list. The text is a plain string without ids, so they are kept
  // here and compared with it at each render.
  const [chosen, setChosen] = useState<ChannelMember[]>([]);
  // Asks for the members again when another channel is opened. They come back through the store,
  // by the selector above.
  useEffect(() => {
    void dispatch(getMemberList(url));
  }, [dispatch, url]);

  const mentioned = findMentioned(text, chosen);
  return {
    mentioned,
    candidates: isInConversation ? findCandidates(text, members, mentioned) : [],
    choose(member: ChannelMember) {
      // Starts from "mentioned", not from "chosen", so that people whom the text no longer
      // mentions are dropped from the state.
      setChosen([...mentioned, member]);
      logEvent('chat_mention');
    },
  };
}

/** A press on the button leaves the focus in the field. */
const keepFocus = { onMouseDown: (event: MouseEvent) => event.preventDefault() };

/**
 * Chosen once, as the host stays the same while the app runs. Both components must take the props
 * that are passed to Drawer below.
 */
const Drawer = hostPlatform === 'web' ? ActionBar : MessageTypeActionSheet;

/** The field in which people write to a conversation. */
export function MessageInput(props: MessageInputProps) {
  const { value, onChangeText, disabled, isEditing = false, textChanged } = props;
  const { isInConversation = false } = props;
  const { t } = useTranslation(['common', 'liveChat']);
  const field = useRef<MessageFieldHandle>(null);
  // A disabled field counts as empty, and so does one with only spaces. Neither can be sent or
  // saved.
  const hasText = !disabled && value.trim() !== '';
  const { mentioned, candidates, choose } = useMentions(value, isInConversation);
  const isWide = useSizeClass().sizeClass !== SizeClass.Small && hostPlatform === 'web';
  // Stays true during an edit, when the drawer is merely hidden, so an open drawer is there again
  // afterwards.
  const [isDrawerOpen, setDrawerOpen] = useState(false);
  const canSend = hasText && !isEditing;
  // Stays true for as long as the send button can be seen, also while it fades. After sending,
  // canSend is false at once, but this changes only when the 300 ms are over, and until then
  // canAttach keeps the next button away.
  const [hasSendButton, setSendButton] = useState(canSend);
  // Set during the render, so that React renders again before anything is drawn and the attach
  // button is never seen beside the send button. The check for hasSendButton keeps this from
  // repeating without end.
  if (canSend && !hasSendButton) setSendButton(true);
  const canAttach = isInConversation && !isEditing && !hasText && !hasSendButton;

  const picker = useEmojiPickerContext();
  const { selectedEmoji } = picker;
  // An effect event, so that the effect below depends on the selected emoji alone and other
  // renders don't insert it again.
  const insert = useEffectEvent((emoji: string) => field.current?.insert(emoji));
  useEffect(() => {
    if (selectedEmoji) insert(selectedEmoji.emoji);
  }, [selectedEmoji]);

  // Starting an edit puts the cursor in the field. Without an edit the field loses focus on
  // devices, which puts the keyboard away; on the web, focus stays where it is.
  useEffect(() => {
    if (isEditing) field.current?.focus();
    else if (hostPlatform !== 'web') field.current?.blur();
  }, [isEditing]);

  // The completed text goes to the parent and the member into the state, as only both together
  // make a mention with an id. The press took the focus to the list, so it is given back to the
  // field.
  function mention(member: ChannelMember) {
    onChangeText(completeMention(value, member));
    choose(member);
    field.current?.focus();
  }

  const channel = useSelector(channelSelector);
  const [isPlanning, setPlanning] = useState(false);
  // Planning an event takes an open conversation and a manager of its group. For others
  // onPlanEvent is undefined, and neither the hint nor the form is rendered.
  const canPlan = isInConversation && Boolean(channel && isGroupManager(channel));
  const onPlanEvent = canPlan ? () => setPlanning(true) : undefined;

  // Submitting in the field gets here without a look at canSend, so the parent must itself ignore
  // a blank text, as ConversationInput does.
  const send = () => props.onSendPress(mentioned.map(({ userId }) => userId));
  // The check button stays visible without a change to save, but then has no colour and no action.
  const canConfirm = hasText && textChanged;
  // usePlaceholder is a hook, though it is called among the props, so this part must run at every
  // render and can't be put behind a condition. The field gets a handler for the arrow key only
  // while there are people in the list to move to.
  return (
    <View style={styles.composer}>
      <MentionList list={candidates} mentionMember={mention} />
      <View style={styles.row}>
        <MessageField
          ref={field}
          value={value}
          onChangeText={onChangeText}
          onSubmit={() => (isEditing ? props.onConfirmEditingPress?.() : send())}
          onArrowUp={candidates.length ? focusMentionList : undefined}
          placeholder={usePlaceholder(props)}
          autoFocus={props.autoFocus}
          rules={[...mentioned.map(({ nickname }) => mentionsOf(nickname)), boldRuns, italicRuns]}
        />
        <View style={styles.buttons}>
          {isWide ? (
            <EmojiButton
              openPicker={() => picker.setIsEmojiPickerOpen(true)}
              onSelect={({ emoji }) => {
                // Here the emoji comes straight from the button. One that is picked in the
                // separate picker arrives through the context and the effect above.
                field.current?.insert(emoji);
                field.current?.focus();
              }}
            />
          ) : (
            <MessageInputIcon
              icon="emoji"
              aria-label={t('liveChat:emojiButtonLabel')}
              onPress={() => {
                // Closed first, so that the keyboard and the picker don't compete for the lower
                // part of the screen.
                Keyboard.dismiss();
                picker.setIsEmojiPickerOpen(true);
              }}
            />
          )}
          {isEditing && (
            <>
              <MessageInputIcon
                icon="remove"
                aria-label={t('common:buttonTitleCancel')}
                onPress={props.onCancelEditingPress}
              />
              <MessageInputIcon
                icon="check"
                aria-label={t('common:save')}
                color={canConfirm ? KitColors.brand : undefined}
                onPress={canConfirm ? props.onConfirmEditingPress : undefined}
              />
            </>
          )}
          {/* fades out slowly, so that a double press doesn't reach the button that comes here next */}
          <View {...(Platform.OS === 'web' && keepFocus)}>
            <AnimatedShow
              show={canSend}
              animationDuration={300}
              onHidden={() => setSendButton(false)}>
              <MessageInputIcon
                icon="send"
                aria-label={t('liveChat:sendButtonLabel')}
                color={KitColors.brand}
                onPress={send}
              />
            </AnimatedShow>
          </View>
          {canAttach && isWide && <WebActionBar onPlanEvent={onPlanEvent} />}
          {canAttach && !isWide && (
            <MessageInputIcon
              border
              icon={isDrawerOpen ? 'remove-s' : 'add-s'}
              aria-label={t('common:more')}
              aria-expanded={isDrawerOpen}
              onPress={() => {
                // The keyboard makes room for the drawer, which the same button opens and closes.
                Keyboard.dismiss();
                setDrawerOpen(!isDrawerOpen);
              }}
            />
          )}
        </View>
      </View>
      {isInConversation && !isWide && (
        <Drawer
          isVisible={isDrawerOpen && !isEditing}
          setVisible={setDrawerOpen}
          onPlanEvent={onPlanEvent}
        />
      )}
      {canPlan && (
        <>
          <GroupEventCallout />
          <CreateEditGroupEventsModal
            channelUrl={channel?.url}
            visible={isPlanning}
            setVisible={setPlanning}
          />
        </>
      )}
      <AlsoSendToChannel {...props} />
    </View>
  );
}

/**
 * Shows the checkbox only in a thread whose channel has a name and whose parent handles the
 * change. The state is read from the store, while changing it is left to the parent's callback.
 */
function AlsoSendToChannel({ isThread, channelName, onToggleSendToChannel }: MessageInputProps) {
  const { t } = useTranslation('messaging');
  const sendToChannel = useSelector(sendToChannelSelector);
  if (!isThread || !channelName || !onToggleSendToChannel) return null;
  const label = t('alsoSendToChannelName', { channelName });
  return (
    <View style={styles.alsoSend}>
      <KitCheckmark aria-label={label} checked={sendToChannel} onToggle={onToggleSendToChannel} />
      <KitText fontSize={14} numberOfLines={1} style={styles.label}>
        {label}
      </KitText>
    </View>
  );
}

/**
 * The row is at least as high as the buttons, 44, and aligns them to its lower edge, so they stay
 * beside the last line when the field grows.
 */
const styles = StyleSheet.create({
  composer: { paddingVertical: KitSpacing.s, paddingHorizontal: KitSpacing.m },
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    minHeight: 44,
    borderRadius: KitRadius.xl,
    backgroundColor: KitColors.N100,
  },
  buttons: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    paddingRight: KitSpacing.xs,
  },
  alsoSend: { flexDirection: 'row', alignItems: 'center', height: 36 },
  label: { flexShrink: 1 },
});
