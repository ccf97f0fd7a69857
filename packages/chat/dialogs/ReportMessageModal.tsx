/*
 * Puts a disabled preview of the message into the report dialog and picks a title by the type of
 * the message. Choosing the reason and reporting it are left to `ReportDialog` and the caller.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { MessageType } from '~/chatCore/messagingEnums';
import { capitalizeFirstLetter } from '~/kit/utilities/text';

import { Message } from '../conversation/rows/Message';
import { kindOf } from './messageKind';
import { ReportDialog, type ReportDialogProps } from './ReportDialog';

interface ReportMessageModalProps extends ReportDialogProps {
  message?: GroupMessage;
}

/**
 * Splits at single spaces, so "report prayer request" becomes "Report Prayer Request".
 */
const capitalizeWords = (text: string) => text.split(' ').map(capitalizeFirstLetter).join(' ');

/** Shows a message, and asks why it is reported. */
export function ReportMessageModal({ message, ...props }: ReportMessageModalProps) {
  const { t } = useTranslation('messaging');
  if (!message) return null;
  const title =
    message.customType === MessageType.Text
      ? t('reportMessage')
      : capitalizeWords(t('reportType', { type: kindOf(message) }));
  return (
    <ReportDialog {...props} title={title} instructions={t('reportThisMessageInstructions')}>
      <ScrollView style={styles.preview}>
        <Message message={message} disabled />
      </ScrollView>
    </ReportDialog>
  );
}

/**
 * A longer message scrolls within this height instead of pushing the reasons out of reach.
 */
const styles = StyleSheet.create({ preview: { maxHeight: 350 } });
