/*
 * Builds the guest's view of the chat: a header with the participant count, a clip and a button.
 * The count comes from a hook that runs one polling loop per app and channel, in which each
 * response schedules the next request. The button only reports the wish to join; signing in is
 * left to the owner.
 */
import debug from 'debug';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, ScrollView, StyleSheet } from 'react-native';

import { chatServiceResources } from '~/chatClient/chatServiceResources';
import { KitButton, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { ChatColumn } from './ChatColumn';
import { JoinClip } from './JoinClip';
import type { ChatChannelRecord } from './liveStream';
import { LiveChatHeader } from './participants/LiveChatHeader';

const log = debug('umo:liveChat:JoinChat');

interface JoinChatProps {
  appKey?: string;
  channel?: ChatChannelRecord;
  isSmall?: boolean;
  /** Called with true when the user wants to join. */
  setShowAuthModal(isVisible: boolean): void;
}

/** Shows a guest how many people are in the chat, and invites them to sign in. */
export function JoinChat({
  appKey = '',
  channel,
  isSmall = false,
  setShowAuthModal,
}: JoinChatProps) {
  const { t } = useTranslation('liveChat');
  const count = useParticipantCount(appKey, channel?.uuid);
  // On the web the button is limited to 400 even on large screens; elsewhere only on small ones.
  const isNarrow = isSmall || Platform.OS === 'web';
  // The header gets as many blank participants as were counted. `fill` puts the same object in
  // each slot, so none of them may be changed in place.
  return (
    <ChatColumn isSmall={isSmall}>
      <LiveChatHeader
        participantCount={count}
        participantsList={Array(count).fill({ plainProfileUrl: '', nickname: '' })}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <JoinClip />
        <KitText h2 center fontWeight="900" color={KitColors.N900}>
          {t('joinChatScreenTitle')}
        </KitText>
        <KitText center style={styles.description}>
          {t('joinChatScreenDescription')}
        </KitText>
        <KitButton
          title={t('joinChatScreenButtonTitle')}
          icon="messaging"
          color={KitColors.N1000}
          onPress={() => setShowAuthModal(true)}
          style={{ ...styles.button, maxWidth: isNarrow ? 400 : '100%' }}
        />
      </ScrollView>
    </ChatColumn>
  );
}

/** Polls every 10 seconds, later less often. After a failed request, the last count stays. */
function useParticipantCount(appKey: string, channelId?: string) {
  const [count, setCount] = useState(0);

  useEffect(() => {
    // Without a channel there is nothing to ask for, and the count is left as it is.
    if (!channelId) return;
    // Belongs to this run of the effect, so another channel starts at the fast pace again.
    // Failures neither raise nor reset it.
    let successes = 0;
    let timer: ReturnType<typeof setTimeout>;
    let hasEnded = false;

    async function poll() {
      const { body, message } = await chatServiceResources.getOpenChannelParticipants({
        appKey,
        filters: [
          ['app_key', appKey],
          ['channel.uuid', channelId!],
        ],
      });
      // Clearing the timer can't stop a request that is under way. Without this check, its late
      // response would set the count of the old channel and start a loop that nothing ends.
      if (hasEnded) return;
      // An empty list is a success and sets the count to 0. Only a missing list is treated as a
      // failure.
      const participants: unknown[] | undefined = body?._embedded?.['open-channel-participants'];
      if (participants) {
        successes += 1;
        setCount(participants.length);
      } else log('getChannelParticipants', message);
      // The timer starts after the response, so the requests of a loop don't overlap, and a slow
      // response delays the next one. The longer pause begins with the 13th success.
      timer = setTimeout(() => void poll(), successes > 12 ? 30_000 : 10_000);
    }
    void poll();

    return () => {
      log('cleaned up timeout - pollChannelParticipantsId');
      hasEnded = true;
      // The timer is still undefined if the first request hasn't been answered; `clearTimeout`
      // ignores that.
      clearTimeout(timer);
    };
  }, [appKey, channelId]);

  return count;
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: KitSpacing.xl },
  description: { marginTop: KitSpacing.s },
  button: {
    alignSelf: 'stretch',
    width: '100%',
    marginTop: KitSpacing.xl,
    marginHorizontal: 'auto',
  },
});
