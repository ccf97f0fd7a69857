/*
 * Draws the message field with its emoji and send buttons. The text lives in the field itself and
 * is reached through its handle; this component only remembers whether it is empty or blank.
 * Emojis from every picker pass through the picker's context and are inserted by an effect, while
 * the button and the Enter key share one send function. The handle is passed on as the draft, so
 * the sender can read and change the text.
 */
import { type MouseEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, View } from 'react-native';

import type { ChatMessage } from '~/chatClient/ChatClient';
import type { DraftKeeper } from '~/chatClient/composer/draft';
import { EmojiButton } from '~/chatClient/composer/EmojiButton';
import { useEmojiPickerContext } from '~/chatClient/EmojiPickerContext';
import { AnimatedShow } from '~/kit/animation/AnimatedShow';
import { KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { OwnTextField, type OwnTextHandle } from './OwnTextField';

/** A press on a button leaves the focus in the field. */
const keepFocus = {
  onMouseDown(event: MouseEvent<Element>) {
    // React events also bubble from portals, so a press in an emoji popup arrives here although
    // the popup lies elsewhere in the DOM. Those presses keep their default, so a field in the
    // popup can still take the focus.
    const isInPopup = !event.currentTarget.contains(event.target as Element);
    if (!isInPopup) event.preventDefault();
  },
};

interface LiveChatMessageInputProps {
  /** Sends what the field has. */
  onSend(draft: DraftKeeper): void;
  disabled: boolean;
  messages: readonly ChatMessage[];
}

/** The field at the bottom of the chat. */
export function LiveChatMessageInput({ onSend, disabled, messages }: LiveChatMessageInputProps) {
  const { t } = useTranslation('liveChat');
  const field = useRef<OwnTextHandle>(null);
  // Empty and blank differ for a text of spaces: the send button then shows, as isEmpty is false,
  // but in grey, as isBlank is true.
  const [isEmpty, setEmpty] = useState(true);
  const [isBlank, setBlank] = useState(true);

  const picker = useEmojiPickerContext(Platform.OS === 'web');
  const { selectedEmoji } = picker;
  // An effect event, so that the effect depends on the chosen emoji alone and a new render doesn't
  // insert it again.
  const insert = useEffectEvent((emoji: string) => field.current?.insert(emoji));
  useEffect(() => {
    if (selectedEmoji) insert(selectedEmoji.emoji);
  }, [selectedEmoji]);

  function send() {
    // Checks disabled itself, since onSubmit gets here without the button. The trimmed text is
    // only tested; the draft keeps its spaces.
    if (!disabled && field.current!.get().text.trim()) onSend(field.current!);
  }

  // The buttons lie over the field, so its right margin keeps the text clear of them: 50 for the
  // emoji button alone, 95 once the send button has joined it.
  return (
    <View style={styles.frame}>
      <OwnTextField
        ref={field}
        messages={messages}
        onChangeText={text => {
          setEmpty(!text);
          setBlank(!text.trim());
        }}
        onSubmit={send}
        placeholder={t('messageInputPlaceholder')}
        marginRight={isEmpty ? 50 : 95}
      />
      <View style={styles.buttons} {...(Platform.OS === 'web' && keepFocus)}>
        <EmojiButton
          openPicker={() => picker.setIsEmojiPickerOpen(true)}
          onSelect={emoji => {
            // Only stores the emoji; the effect above inserts it. The focus then returns to the
            // field for further typing.
            picker.setSelectedEmoji(emoji);
            field.current?.focus();
          }}
        />
        {/* fades out slowly, so that a double press doesn't reach the emoji button, which moves here */}
        <AnimatedShow show={!isEmpty} animationDuration={300}>
          <KitTouchableIcon
            name="send"
            size={20}
            buttonSize={34}
            color={isBlank ? KitColors.N500 : KitColors.brand}
            underlayColor={KitColors.N200}
            disabled={disabled}
            aria-label={t('sendButtonLabel')}
            onPress={send}
            style={styles.send}
          />
        </AnimatedShow>
      </View>
    </View>
  );
}

/**
 * The frame grows with the text from 44 to at most 130, and the buttons stay at its bottom edge.
 */
const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    minHeight: 44,
    maxHeight: 130,
    marginTop: KitSpacing.s,
    marginBottom: KitSpacing.s,
    marginHorizontal: KitSpacing.m,
    borderRadius: KitRadius.xl,
    backgroundColor: KitColors.N100,
  },
  buttons: {
    position: 'absolute',
    right: KitSpacing.m,
    bottom: Platform.OS === 'android' ? KitSpacing.s : 5,
    flexDirection: 'row',
  },
  send: { marginLeft: KitSpacing.xxs },
});
