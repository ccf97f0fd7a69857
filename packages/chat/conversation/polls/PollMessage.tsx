/*
 * Shows a poll as a card whose answers are ticked by toggling reactions on the message. Ticks,
 * counts and the footer are all derived from the message at each render, so no vote is stored
 * here, and a toggle shows once the message itself has changed. The footer leads to the results,
 * either in a modal on this page or on a screen of their own. The only local state is whether that
 * modal is open.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';

import { getShortChannelUrl } from '~/chatCore/channelText';
import { userIdSelector } from '~/chatCore/store/chatSelectors';
import type { ChatRootState } from '~/chatCore/store/chatStore';
import { sbToggleReaction } from '~/chatCore/store/toggleReaction';
import { hostPlatform } from '~/kit/host';
import { KitCheckmark, KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { LeftNavButton, LeftNavType } from '~/kit/navigation/LeftNavButton';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { chatConstants } from '../../chatConstants';
import { WebModal } from '../../components/WebModal';
import { useChatNavigation } from '../../navigation/useChatNavigation';
import type { BubbleProps } from '../bubbles/BubbleProps';
import { useCardWidth } from '../bubbles/useCardWidth';
import { getResultsTitle, PollResults } from './PollResults';
import { getVotes, voteKeyOf } from './pollVotes';

/** A question with answers to tick. People can tick several. */
export function PollMessage({ message, disabled }: BubbleProps) {
  const { t } = useTranslation(['common', 'messaging']);
  const colors = useSchemeColors();
  const width = useCardWidth('65%', '75%');
  const { sizeClass } = useSizeClass();
  const chat = useChatNavigation();
  // The store is read at the moment of a tap. The card gets the current channel that way and
  // needn't render again whenever the channel changes.
  const { getState } = useStore<ChatRootState>();
  const userId = useSelector(userIdSelector);
  const [isOpen, setOpen] = useState(false);

  // `count` decides about the footer: at 0 it can't be pressed and says that there are no
  // responses yet.
  const { votes, count } = getVotes(message);

  // `option` is the place in `votes`, not among the visible rows. Answers without text are skipped
  // while rendering but keep their index: of “Yes”, an empty one and “No”, the last still votes as
  // 2. Filtering the list first would shift votes to other answers.
  function toggleVote(option: number) {
    const { channel } = getState().chat;
    // Without a loaded channel or a known user a tap does nothing. The promise isn't awaited, as
    // the tick follows from the voters in the message.
    if (channel && userId) void sbToggleReaction(channel, message, voteKeyOf(option), userId);
  }

  function showResults() {
    // Wide web pages show the results in place. Phones and small web pages go to the screen
    // instead, which gets only the two identifiers and finds the message by them.
    if (hostPlatform === 'web' && sizeClass !== SizeClass.Small) return setOpen(true);
    // The channel goes into the route in its short form. PollResultModal turns it back into the
    // full one before it asks for the message.
    chat.open(chatConstants.POLL_RESULTS_MODAL, {
      channelId: getShortChannelUrl(message.channelUrl),
      messageId: message.messageId,
    });
  }

  return (
    <View style={[styles.card, { width, borderColor: colors.border }]}>
      <View style={[styles.question, { backgroundColor: colors.fill }]}>
        <KitIcon name="poll" size={18} color={colors.text} />
        <KitText bold color={colors.text} style={styles.text}>
          {message.message}
        </KitText>
      </View>
      {votes.map(
        ({ text, voters }, index) =>
          text !== '' && (
            <View key={index} style={[styles.option, { borderColor: colors.border }]}>
              <KitCheckmark
                aria-label={text}
                checked={voters.includes(userId ?? '')}
                onToggle={disabled ? undefined : () => toggleVote(index)}
              />
              <View style={styles.text}>
                <KitText color={colors.text}>{text}</KitText>
                {voters.length > 0 && (
                  <KitText fontSize={12} lineHeight={16}>
                    {t('common:numVotes', { count: voters.length })}
                  </KitText>
                )}
              </View>
            </View>
          ),
      )}
      <KitTouchable
        noRadius
        onPress={disabled || !count ? undefined : showResults}
        style={[styles.footer, { borderColor: colors.border }]}>
        <KitText center fontSize={14} color={count ? KitColors.brand : KitColors.N500}>
          {count ? t('messaging:viewResponses', { count }) : t('messaging:noResponsesYet')}
        </KitText>
      </KitTouchable>
      <WebModal open={isOpen} onClose={() => setOpen(false)}>
        <View style={styles.modalHeader}>
          <LeftNavButton type={LeftNavType.Dismiss} onPress={() => setOpen(false)} />
          <KitText semiBold color={colors.text}>
            {getResultsTitle(message)}
          </KitText>
        </View>
        <PollResults message={message} />
      </WebModal>
    </View>
  );
}

/**
 * The card clips its content, so the filled question and the footer, which has no radius of its
 * own, follow the rounded corners. `minWidth: 0` lets long texts shrink and wrap in their row
 * instead of pushing past the edge.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: KitSpacing.xs,
    borderWidth: 1,
    borderRadius: KitRadius.l,
    overflow: 'hidden',
  },
  question: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.s,
    padding: KitSpacing.m,
  },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.xs,
    minHeight: 48,
    paddingVertical: KitSpacing.xs,
    paddingHorizontal: KitSpacing.s,
    borderTopWidth: 1,
  },
  text: { flex: 1, minWidth: 0 },
  modalHeader: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  footer: { padding: KitSpacing.m, borderTopWidth: 1 },
});
