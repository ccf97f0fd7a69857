import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';

import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitSnack } from '~/kit/KitComponents';

import { sbIsConnected } from '../sdk/userFunctions';
import type { ChatDispatch, ChatThunk } from '../store/chatStore';

/**
 * Sends what a picker or a form has made, and then calls `onSent`. If it can't be sent, a message says
 * so, and the picker stays open with all that was chosen or written.
 */
export function useSend(onSent: () => void) {
  const { t } = useTranslation('liveChat');
  const dispatch = useDispatch<ChatDispatch>();
  const { running, run } = useOneAtATime<'send'>();

  const send = (...messages: ChatThunk[]) =>
    run('send', async () => {
      for (const message of messages) {
        if (!sbIsConnected() || !(await dispatch(message)))
          return void KitSnack.show(t('messageNotSent'));
      }
      onSent();
    });
  return { send, isSending: running === 'send' };
}
