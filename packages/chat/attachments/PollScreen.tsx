/*
 * Edits a question and its answers and sends them as a poll. The whole form is one draft, a JSON
 * array of texts with the question first and the options after it. Each render parses that string,
 * and each edit writes the complete array back, so there is no second state to keep in step.
 * Sending becomes possible when no text is empty.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { sendPollMessage } from '~/chatCore/store/messageActions';
import { hostPlatform } from '~/kit/host';
import { KitIconCircle, KitInput, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { PickerPage } from './PickerPage';
import { type PickerProps, useClosePicker } from './useClosePicker';
import { useFormDraft } from './useFormDraft';
import { usePageChannel } from './usePageChannel';
import { useSend } from './useSend';

/** Lets people write a question and the answers to choose from. */
export function PollScreen({ togglePopup }: PickerProps) {
  const { t } = useTranslation(['messaging', 'common']);
  const channel = usePageChannel();
  const close = useClosePicker({ togglePopup });
  // The form starts with two entries: the question and one option.
  const [draft, setDraft, removeDraft] = useFormDraft('poll', '["",""]');
  // '["Where?","Here","There"]' gives the question "Where?" and the options "Here" and "There".
  // The order in the array is the only thing that tells them apart.
  const [question, ...options]: string[] = JSON.parse(draft);
  const change = (...texts: string[]) => setDraft(JSON.stringify(texts));
  // The question has to go first again, or the first option would be read as the question on the
  // next render.
  const setOptions = (newOptions: string[]) => change(question, ...newOptions);
  // Closing from the header calls only close, so the draft is not removed by that. The function
  // that removes it is handed to useSend.
  const { send, isSending } = useSend(close, removeDraft);
  // One empty option is enough to hold the poll back: "When?" with "Mon" and "" can be sent once
  // the second is filled in or removed. The list itself can't become empty, since the last option
  // has no remove button.
  const isReady = Boolean(question) && options.every(Boolean);

  // Rows are keyed by their place because options have no id and their texts can be equal. That
  // works as the inputs take their value from the draft: removing B from A, B, C leaves C in the
  // second row. The remove button is labelled with the option's text, or with its number while it
  // is empty.
  return (
    <PickerPage
      togglePopup={togglePopup}
      isSending={isSending}
      title={t('messaging:titleNewPoll')}
      sendTitle={t('messaging:send')}
      onClose={close}
      onSend={isReady ? () => void send(sendPollMessage(channel, question, options)) : undefined}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        <KitInput
          label={t('messaging:question')}
          placeholder={t('messaging:askAQuestion')}
          multiline
          value={question}
          onChangeText={text => change(text, ...options)}
          inputStyle={hostPlatform === 'web' && styles.question}
        />
        <KitText semiBold fontSize={14}>
          {t('common:options')}
        </KitText>
        {options.map((option, index) => (
          <View key={index} style={styles.option}>
            {options.length > 1 && (
              <KitTouchable
                role="button"
                aria-label={`${t('common:remove')} ${option || index + 1}`}
                onPress={() => setOptions(options.filter((_, other) => other !== index))}>
                <KitIconCircle
                  name="remove"
                  circleSize={24}
                  color={KitColors.N0}
                  backgroundColor={KitColors.N400}
                />
              </KitTouchable>
            )}
            <KitInput
              aria-label={`${t('messaging:option')} ${index + 1}`}
              placeholder={t('messaging:option')}
              value={option}
              onChangeText={text =>
                setOptions(options.map((other, place) => (place === index ? text : other)))
              }
              style={styles.field}
            />
          </View>
        ))}
        <KitTouchable
          role="button"
          aria-label={t('common:addAnotherOption')}
          onPress={() => setOptions([...options, ''])}>
          <View style={styles.option}>
            <KitIconCircle
              name="add-s"
              circleSize={24}
              color={KitColors.N0}
              backgroundColor={KitColors.brand}
            />
            <KitText color={KitColors.N900}>{t('common:addAnotherOption')}</KitText>
          </View>
        </KitTouchable>
      </ScrollView>
    </PickerPage>
  );
}

/**
 * The row style is shared by the options and the button that adds one, which keeps their circles
 * in line.
 */
const styles = StyleSheet.create({
  // the last row can scroll above the button that sends the poll
  form: { gap: KitSpacing.s, padding: KitSpacing.l, paddingBottom: 96 },
  question: { height: 100 },
  option: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  field: { flex: 1 },
});
