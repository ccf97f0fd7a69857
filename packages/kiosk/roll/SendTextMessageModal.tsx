/*
 * Sends one text message to the adult of a check-in. The draft is a translated default with the
 * names filled in, which staff can edit before they send it. The phone number comes from one hook,
 * while another runs the request, reports how it went and closes the dialog when it is done.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { getFullName } from '~/checkIn/households';
import { KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';
import { NotificationsService } from '~/service/NotificationsService';

import { DialogFooter } from '../dialogs/DialogFooter';
import { KioskModal } from '../dialogs/KioskModal';
import { fieldLook } from '../inputs/fieldLook';
import { KioskInput } from '../inputs/KioskInput';
import { useKioskWrite } from '../useKioskWrite';
import { AdultRow } from './AdultRow';
import type { RollDialogProps } from './CheckedInChildModal';
import { useTextRecipient } from './useTextRecipient';

/** Longer ones would be sent as several messages. */
const maxLength = 160;

/** Asks the adult who has checked a child in to come. */
export function SendTextMessageModal({ checkIn, ...dialog }: RollDialogProps) {
  const { t } = useTranslation('notificationsTextMessage');
  const { app } = useShellContext();
  const { phone } = useTextRecipient(checkIn);
  const { running, write } = useKioskWrite<'sending'>();
  // Either snapshot may be missing. The adult's name is then undefined, and the child's is made
  // from an empty object.
  const { 'by-profile-snapshot': adult, 'profile-snapshot': child } = checkIn._embedded ?? {};
  // The function runs only on the first render, so a check-in that is loaded again doesn't
  // overwrite what staff have typed. Long names can push the default over the limit: one of 175
  // characters loses its last 15, and the counter starts at 0 instead of below it.
  const [text, setText] = useState(() =>
    t('defaultTextMessage', {
      adultName: adult?.first_name,
      appTitle: app.title,
      childName: getFullName(child ?? {}),
    }).slice(0, maxLength),
  );

  // Does nothing without a phone number. The text is sent as typed, since the trim in the footer
  // only tests for a blank one.
  const send = () =>
    phone &&
    write('sending', {
      send: token => NotificationsService.CreateSmsMessage({ token, phone, text }),
      message: t('messageSendSuccessfully'),
      // Ignores the cause, so staff read the same message after every failure explained here.
      explain: () => t('messageSendError'),
      onDone: dialog.onClose,
    });

  return (
    <KioskModal
      {...dialog}
      width={600}
      title={t('sendText')}
      showCloseButton
      enableScroll
      footer={
        <DialogFooter
          cancelTitle={t('buttonTitleCancel')}
          title={t('buttonTitleSend')}
          isReady={Boolean(text.trim())}
          isSaving={Boolean(running)}
          onCancel={dialog.onClose}
          onSave={send}
        />
      }>
      <AdultRow checkIn={checkIn} />
      <KioskInput
        multiline
        autoCorrect
        autoFocus
        label={t('messageBodyTitle')}
        labelStyle={fieldLook.labelStyle}
        placeholder={t('placeholderTextNone')}
        maxLength={maxLength}
        value={text}
        onChangeText={setText}
        rightIcon={<KitText>{maxLength - text.length}</KitText>}
        marginTop={KitSpacing.l}
      />
    </KioskModal>
  );
}
