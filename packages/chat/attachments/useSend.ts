import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';

import { sbIsConnected } from '~/chatCore/sdk/userFunctions';
import type { ChatDispatch, ChatThunk } from '~/chatCore/store/chatStore';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitSnack } from '~/kit/KitComponents';

/**
 * Sends what a picker or a form has made, and then calls `onSent`, unless the user has closed it. If it
 * can't be sent, a message says so, and the picker stays open with all that was chosen or written. A form
 * gives its `removeText` of `useFormDraft`.
 */
export function useSend(onSent: () => void, removeText?: () => (isSent: boolean) => void) {
  const { t } = useTranslation('liveChat');
  const dispatch = useDispatch<ChatDispatch>();
  const { running, run } = useOneAtATime<'send'>();
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  const send = (...messages: ChatThunk[]) =>
    run('send', async () => {
      const endSending = removeText?.();
      for (const message of messages) {
        if (sbIsConnected() && (await dispatch(message))) continue;
        endSending?.(false);
        return void KitSnack.show(t('messageNotSent'));
      }
      endSending?.(true);
      if (isOpen.current) onSent();
    });
  return { send, isSending: running === 'send' };
}
