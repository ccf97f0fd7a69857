import { type MouseEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, View } from 'react-native';

import { EmojiButton } from '~/chatClient/composer/EmojiButton';
import { useEmojiPickerContext } from '~/chatClient/EmojiPickerContext';
import { AnimatedShow } from '~/kit/animation/AnimatedShow';
import { KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { OwnTextField, type OwnTextHandle } from './OwnTextField';

/** A press on a button leaves the focus in the field. */
const keepFocus = {
  onMouseDown(event: MouseEvent<Element>) {
    const isInPopup = !event.currentTarget.contains(event.target as Element);
    if (!isInPopup) event.preventDefault();
  },
};

interface LiveChatMessageInputProps {
  /** Resolves to whether the message was sent. Returns nothing if it can't be sent now. */
  sendMessage(text: string): Promise<boolean> | undefined;
  disabled: boolean;
  /** Texts that this field has restored, but whose messages have arrived. */
  arrivedTexts?: readonly string[];
}

/** The field at the bottom of the chat. It restores the text if the message can't be sent. */
export function LiveChatMessageInput({
  sendMessage,
  disabled,
  arrivedTexts,
}: LiveChatMessageInputProps) {
  const { t } = useTranslation('liveChat');
  const field = useRef<OwnTextHandle>(null);
  const [isEmpty, setEmpty] = useState(true);
  const [isBlank, setBlank] = useState(true);

  const picker = useEmojiPickerContext(Platform.OS === 'web');
  const { selectedEmoji } = picker;
  const insert = useEffectEvent((emoji: string) => field.current?.insert(emoji));
  useEffect(() => {
    if (selectedEmoji) insert(selectedEmoji.emoji);
  }, [selectedEmoji]);

  useEffect(() => {
    if (arrivedTexts?.includes(field.current!.getText())) field.current!.setText('');
  }, [arrivedTexts]);

  async function send() {
    const text = field.current!.getText();
    if (disabled || !text.trim()) return;
    const sending = sendMessage(text);
    if (!sending) return;
    field.current!.setText('');
    const isSent = await sending;
    if (!isSent && !field.current?.getText()) field.current?.setText(text);
  }

  return (
    <View style={styles.frame}>
      <OwnTextField
        ref={field}
        onChangeText={text => {
          setEmpty(!text);
          setBlank(!text.trim());
        }}
        onSubmit={() => void send()}
        placeholder={t('messageInputPlaceholder')}
        marginRight={isEmpty ? 50 : 95}
      />
      <View style={styles.buttons} {...(Platform.OS === 'web' && keepFocus)}>
        <EmojiButton
          openPicker={() => picker.setIsEmojiPickerOpen(true)}
          onSelect={emoji => {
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
            onPress={() => void send()}
            style={styles.send}
          />
        </AnimatedShow>
      </View>
    </View>
  );
}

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
