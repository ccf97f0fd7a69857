import { useEffect } from 'react';

import { openMessage, receiveMessages, useMessage } from '../native/messages';

const apps = { phone: 'Messages', email: 'Mail', chat: 'Church' };

/** The latest message, above all screens. A press hides it, and opens the chat that it is from. */
export function Notification() {
  const message = useMessage();
  useEffect(receiveMessages, []);
  return (
    <div className="notifications" role="status">
      {message && (
        <button key={message.text} onClick={() => openMessage(message)}>
          <small>
            {apps[message.kind]} · {message.title ?? message.to}
          </small>
          {message.text}
        </button>
      )}
    </div>
  );
}
