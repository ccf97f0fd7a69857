import { CastButton as SystemCastButton, useRemoteMediaClient } from 'react-native-google-cast';

export interface CastButtonProps {
  color: string;
}

/** Connects a television or speaker. The system hides it while there is none nearby. */
export const CastButton = ({ color }: CastButtonProps) => (
  <SystemCastButton style={{ width: 24, height: 24, tintColor: color }} />
);

/** Plays media on the connected television or speaker. */
export interface CastReceiver {
  load(contentUrl: string): void;
}

/** Undefined while none is connected. */
export function useCastReceiver(): CastReceiver | undefined {
  const client = useRemoteMediaClient();
  if (!client) return undefined;
  return {
    load: contentUrl => void client.loadMedia({ mediaInfo: { contentUrl } }).catch(() => {}),
  };
}
