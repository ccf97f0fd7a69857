/*
 * Leads an answer from a choice to a confirmation and then sends it. The parent owns the `open`
 * state: its `step` decides whether the modal or the dialog is visible, and the button in the
 * modal moves from `more` to `confirm` for the same row and answer. `Confirmation` holds the
 * optional reason and sends the answer through `useAnswer`.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { IgnoreDoubleTap } from '~/kit/forms/IgnoreDoubleTap';
import { KitButton, KitDialog, KitInput, KitModalV2, KitText } from '~/kit/KitComponents';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { AssignmentSummary } from './AssignmentItem';
import { type Answer, type AssignmentRow, STATUS_CONFIRMED, STATUS_DENIED } from './assignmentRows';
import { useAnswer } from './useAnswer';

/** What the user is about to do: first a choice, then the question whether they are sure. */
export interface OpenAnswer {
  row: AssignmentRow;
  /**
   * A caller may start at `confirm` directly, which skips the modal.
   */
  step: 'more' | 'confirm';
  answer: Answer;
}

interface AnswerSheetsProps {
  open?: OpenAnswer;
  /**
   * Takes an updater instead of a value, so that code which runs after a request can decide by
   * what is open then.
   */
  setOpen(next: (last?: OpenAnswer) => OpenAnswer | undefined): void;
}

/** The sheets in which people answer a request to serve, or change their answer. */
export function AnswerSheets({ open, setOpen }: AnswerSheetsProps) {
  const { t } = useTranslation(['schedule', 'common']);
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  // Once `open` is undefined, both sheets become invisible but keep rendering this last row and
  // answer, so their content does not vanish during closing.
  const [shown, setShown] = useState(open); // stays while the sheet closes
  // Setting state while rendering makes React render again at once, and the comparison ends that.
  // It compares identity, so the parent has to pass the same object until something changes; a new
  // one on each render would loop.
  if (open && open !== shown) setShown(open);
  const close = () => setOpen(() => undefined);
  if (!shown) return null;

  const { row, answer } = shown;
  const isAccepting = answer === STATUS_CONFIRMED;
  return (
    <>
      <KitModalV2
        aria-label={row.eventTitle}
        isVisible={open?.step === 'more'}
        onClose={close}
        anchorBottom={isSmall}
        coverScreen>
        <View style={styles.content}>
          <AssignmentSummary row={row} size="l" />
          <KitButton
            secondary
            title={t(isAccepting ? 'buttonTitleAccept' : 'buttonTitleDecline')}
            onPress={() => setOpen(() => ({ row, answer, step: 'confirm' }))}
          />
        </View>
      </KitModalV2>
      <KitDialog
        title={t(isAccepting ? 'acceptRequest' : 'declineRequest')}
        isVisible={open?.step === 'confirm'}
        onClose={close}
        coverScreen>
        <Confirmation
          row={row}
          answer={answer}
          onClose={close}
          // by then, people may have opened another request
          onDone={() => setOpen(last => (last?.row.id === row.id ? undefined : last))}
        />
      </KitDialog>
    </>
  );
}

interface ConfirmationProps {
  row: AssignmentRow;
  answer: Answer;
  onClose(): void;
  /**
   * Differs from `onClose`, which closes whatever is open: if row A is answered while B has been
   * opened, B stays open.
   */
  onDone(): void;
}

function Confirmation({ row, answer, onClose, onDone }: ConfirmationProps) {
  const { t } = useTranslation(['schedule', 'common']);
  const { isAnswering, answer: send } = useAnswer();
  // Sent with either answer, but the input appears only for a denial, so an acceptance passes the
  // initial value.
  const [reason, setReason] = useState('');
  const isAccepting = answer === STATUS_CONFIRMED;
  return (
    <>
      <KitText>
        {t(isAccepting ? 'textAreYouSureAcceptRequest' : 'textAreYouSureDeclineRequest')}
      </KitText>
      <AssignmentSummary row={row} />
      {answer === STATUS_DENIED && (
        <KitInput
          label={t('inputDeclineReasonLabel')}
          placeholder={t('inputDeclineReasonPlaceholder')}
          value={reason}
          onChangeText={setReason}
        />
      )}
      <IgnoreDoubleTap>
        <View style={styles.buttons}>
          <KitButton
            color={KitColors.N900}
            title={t(isAccepting ? 'buttonTitleYesAccept' : 'buttonTitleYesDecline')}
            isLoading={isAnswering}
            disabled={isAnswering}
            onPress={() => void send(row.id, answer, reason, onDone)}
          />
          <KitButton secondary title={t('common:buttonTitleNoCancel')} onPress={onClose} />
        </View>
      </IgnoreDoubleTap>
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: KitSpacing.l },
  buttons: { gap: KitSpacing.s },
});
