import settings from '#settings';

import { createStore } from '../store';

/** A text message or an e-mail from the services. */
interface Message {
  kind: 'phone' | 'email';
  to: string;
  text: string;
}

/** Long enough to read a code and type it. */
const visibleMs = 20_000;

const store = createStore<{ message?: Message }>({});

export const useMessage = () => store.useState().message;

export const hideMessage = () => store.set({ message: undefined });

/** Shows each new message. Returns a function that stops this. */
export function receiveMessages() {
  let timer: ReturnType<typeof setTimeout>;
  const messages = new EventSource(`${settings.hosts.dev.coreApi}/_control/messages`);
  messages.onmessage = ({ data }) => {
    clearTimeout(timer);
    store.set({ message: JSON.parse(data) });
    timer = setTimeout(hideMessage, visibleMs);
  };
  return () => messages.close();
}
