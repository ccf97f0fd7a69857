/*
 * Makes the launch samples for the command gallery: logging out, opening chat in several states,
 * notifications and error reports. Each call builds the list anew around the token it's given, and
 * small local builders fill in what the samples have in common.
 */
import type { DevModule } from './devModules';

const appKey = 'CHURCH';

const sampleChannel = 'sendbird_group_channel_48213907_5d1f0c7e9a3b46828f5e7c1a0d94b6e23f8a7c51';

interface CommandSample extends DevModule {
  /** What the user's tokens become before the root starts. "given" is the token of the gallery. */
  tokens?: 'given' | 'expired';
}

/** The commands that the gallery offers. `accessToken` is the token of the gallery, with "Bearer ". */
export function getCommandSamples(accessToken?: string): CommandSample[] {
  const common = (title: string, initialProps: object): CommandSample => ({
    id: 'Common',
    title,
    initialProps: { ...initialProps },
  });
  // Without a command, the key is left out altogether instead of being undefined. With one,
  // require_login is added last, so it's true whatever the command says.
  const chat = (title: string, moduleCommand?: object, tokens?: 'given'): CommandSample => ({
    id: 'Chat',
    title,
    initialProps: {
      appKey,
      accessToken,
      ...(moduleCommand && { moduleCommand: { ...moduleCommand, require_login: true } }),
    },
    tokens,
  });
  const channel = (url: string) => ({
    name: 'navigate_group_channel',
    chat_client_channel_id: url,
  });
  // The payload is a JSON string inside the command, not a nested object, so the receiver has to
  // parse it.
  const notification = (message: string, message_id: number) => ({
    name: 'handle_notification',
    sendbird: JSON.stringify({
      message,
      message_id,
      type: 'user',
      channel: { channel_url: sampleChannel },
    }),
  });

  // Ids repeat, since they name the root to start, but the titles differ. The expired sample is
  // written out because the chat builder would pass on the gallery's own token.
  return [
    common('Logout', { accessToken, moduleCommand: { name: 'logout' } }),
    chat('Open Chat'),
    chat('Navigate to Group Channel', channel(sampleChannel)),
    chat('Navigate to Invalid Group Channel', channel('invalid'), 'given'),
    {
      id: 'Chat',
      title: 'Open Chat with Expired Session',
      initialProps: {
        appKey,
        accessToken: 'expired',
        tovToken: 'expired',
        refreshUrl: 'placeholder',
      },
      tokens: 'expired',
    },
    chat('Message Notification', notification('Who brings the coffee?', 4100200301), 'given'),
    chat('Thread Message Notification', notification('I can do that.', 4100200302), 'given'),
    common('Sentry - Test Error', {
      moduleCommand: { name: 'sentry', error: 'test_error', appKey },
    }),
    common('Sentry - Test Crash', { moduleCommand: { name: 'sentry', crash: true } }),
  ];
}
