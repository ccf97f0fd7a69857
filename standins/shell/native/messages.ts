import settings from '#settings';

import { createStore } from '../store';
import { launchProps } from './app';
import { rootScreen } from './content';
import { emit } from './events';
import { pushToken } from './push';
import { returnTo, showTab } from './screens';

/** A text message, an e-mail or a push notification from the services. */
interface Message {
  kind: 'phone' | 'email' | 'chat';
  to: string;
  text: string;
  title?: string;
  payload?: object;
}

/** Long enough to read a code and type it. */
const visibleMs = 20_000;

const store = createStore<{ message?: Message }>({});

export const useMessage = () => store.useState().message;

const hideMessage = () => store.set({ message: undefined });

/** After a sign-in, nobody needs its code. */
export function hideCode() {
  if (store.get().message?.kind !== 'chat') hideMessage();
}

/** What a press on a notification does. */
export function openMessage({ kind, payload }: Message) {
  hideMessage();
  if (kind !== 'chat') return;
  const moduleCommand = {
    name: 'handle_notification',
    sendbird: JSON.stringify(payload),
    require_login: true,
  };
  if (returnTo('Chat')) emit('ModuleCommand', { moduleCommand });
  else showTab('Chat', rootScreen('Chat', { ...launchProps(), moduleCommand }));
}

/** Shows each new message. Returns a function that stops this. */
export function receiveMessages() {
  let timer: ReturnType<typeof setTimeout>;
  const messages = new EventSource(`${settings.hosts.dev.coreApi}/_control/messages`);
  messages.onmessage = ({ data }) => {
    const message: Message = JSON.parse(data);
    if (message.kind === 'chat' && message.to !== pushToken) return;
    clearTimeout(timer);
    store.set({ message });
    timer = setTimeout(hideMessage, visibleMs);
  };
  return () => messages.close();
}
