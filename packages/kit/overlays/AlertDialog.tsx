/*
 * Shows a title, a message and buttons in a modal that is visible from its first render and hides
 * itself. A button, Escape or the backdrop all lead to `choose`, which hides the modal and runs
 * the callback of the answer. `onHidden` comes later, when the modal reports that it is hidden.
 */
import { useState } from 'react';
import { type AlertButton, type AlertOptions, StyleSheet, View } from 'react-native';

import { KitButton } from '../buttons/KitButton';
import { KitText } from '../text/KitText';
import { KitSpacing } from '../tokens';
import KitModalV2 from './KitModalV2';

interface AlertDialogProps {
  title?: string | null;
  message?: string | null;
  buttons?: AlertButton[];
  options?: AlertOptions;
  onHidden(): void;
}

/** The dialog of `kitAlert` in browsers. It works like React Native's `Alert`. */
export function AlertDialog({ title, message, buttons, options, onHidden }: AlertDialogProps) {
  const [isVisible, setVisible] = useState(true);
  // An empty list counts like a missing one, so there is at least one button to leave with.
  const answers = buttons?.length ? buttons : [{ text: 'OK' }];
  const cancel = getCancel(answers, options);

  function choose({ onPress }: AlertButton) {
    // Comes first, so the dialog closes even if `onPress` throws.
    setVisible(false);
    onPress?.();
  }

  return (
    <KitModalV2
      isVisible={isVisible}
      onClose={cancel && (() => choose(cancel))}
      onModalHide={onHidden}
      coverScreen
      enableScroll
      aria-label={[title, message].filter(Boolean).join('. ')}
      modalStyle={styles.card}>
      {Boolean(title) && <KitText h2>{title}</KitText>}
      {Boolean(message) && <KitText style={styles.message}>{message}</KitText>}
      <View style={[styles.answers, answers.length > 2 && styles.stacked]}>
        {answers.map((answer, index) => (
          <KitButton
            key={index}
            title={answer.text}
            secondary={answer.style === 'cancel'}
            red={answer.style === 'destructive'}
            onPress={() => choose(answer)}
            style={styles.answer}
          />
        ))}
      </View>
    </KitModalV2>
  );
}

/** What Escape and a press on the backdrop do. Undefined when the user has to choose a button. */
function getCancel(answers: AlertButton[], options: AlertOptions = {}): AlertButton | undefined {
  // Runs `onDismiss` here, and not the `onPress` of a button with the style "cancel".
  if (options.cancelable) return { onPress: options.onDismiss };
  // Only an explicit false blocks closing. When the option is left out, the buttons decide.
  if (options.cancelable === false) return undefined;
  // A single button counts whatever its style. Of "Discard" and "Cancel", the one styled "cancel"
  // counts; of two without that style, neither does.
  return answers.length === 1 ? answers[0] : answers.find(({ style }) => style === 'cancel');
}

const styles = StyleSheet.create({
  card: { width: 400, maxWidth: '90%', maxHeight: '90%' },
  message: { marginTop: KitSpacing.s },
  answers: { flexDirection: 'row', flexWrap: 'wrap', gap: KitSpacing.m, marginTop: KitSpacing.xl },
  stacked: { flexDirection: 'column', flexWrap: 'nowrap' },
  answer: { flexGrow: 1 },
});
