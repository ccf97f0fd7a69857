import { useEffect } from 'react';

import { hideMessage, receiveMessages, useMessage } from '../native/messages';

const apps = { phone: 'Messages', email: 'Mail' };

/** The latest message, above all screens. A press hides it. */
export function Notification() {
  const message = useMessage();
  useEffect(receiveMessages, []);
  return (
    <div className="notifications" role="status">
      {message && (
        <button key={message.text} onClick={hideMessage}>
          <small>
            {apps[message.kind]} · {message.to}
          </small>
          {message.text}
        </button>
      )}
    </div>
  );
}
