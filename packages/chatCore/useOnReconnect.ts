import { useEffect, useEffectEvent, useId } from 'react';

import { chatClient } from './sdk/userFunctions';

/** Calls the function whenever the chat has got its lost connection back. */
export function useOnReconnect(onReconnect: () => void) {
  const key = useId();
  const reconnected = useEffectEvent(onReconnect);
  useEffect(() => {
    const client = chatClient();
    client?.addConnectionHandler(key, { onReconnectSucceeded: () => reconnected() });
    return () => client?.removeConnectionHandler(key);
  }, [key]);
}
