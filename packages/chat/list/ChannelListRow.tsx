/*
 * Draws one conversation with its avatar, name, time, latest message and number of unread
 * messages. The channel object supplies the data, and a press hands that same object back to the
 * parent, which decides what is selected. Selected and hovered rows share one background, but only
 * the selected one is marked as the current page for screen readers.
 */
import { StyleSheet, View } from 'react-native';

import type { GroupChannel, GroupMessage } from '~/chatClient/GroupChannel';
import { channelTimeSince } from '~/chatCore/channelText';
import { useChannelName } from '~/chatCore/useChannelName';
import { useClock } from '~/kit/hooks/useClock';
import i18n from '~/kit/i18n';
import { KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { Hoverable } from '~/kit/touch/Hoverable';
import { PlatformTouchable } from '~/kit/touch/PlatformTouchable';

import { ChannelAvatar } from '../ChannelAvatar';

/** The first line of a message, with its sender. */
function summarize({ sender, message, customType, parentMessageId }: GroupMessage) {
  // A message without a sender gets no name before it.
  const name = sender ? `${sender.nickname}: ` : '';
  // An empty message is replaced by a text that names its customType. The limit of 1 keeps just
  // the part before the first line break, so "Hi\nthere" from Ann becomes "Ann: Hi".
  const [line] = (message || i18n.t('messaging:sentA', { type: customType })).split(/\r?\n/, 1);
  const text = `${name}${line}`;
  // A reply in a thread is wrapped after the sender and the line are joined, so the translation
  // receives both as one text.
  return parentMessageId ? i18n.t('messaging:inThread', { message: text }) : text;
}

interface ChannelListRowProps {
  channel: GroupChannel;
  /** Whether the conversation is open. */
  selected?: boolean;
  onChannelSelection?(channel: GroupChannel): void;
}

/** A conversation in the list, with its latest message. */
export function ChannelListRow({ channel, selected, onChannelSelection }: ChannelListRowProps) {
  const title = useChannelName(channel);
  const { lastMessage, unreadMessageCount } = channel;
  // A channel without messages has an empty time and no second line. The unread badge is part of
  // that line, so it is missing too, though the title still turns bold when there are unread
  // messages.
  const time = useClock(() => (lastMessage ? channelTimeSince(lastMessage.createdAt) : ''));
  return (
    <Hoverable>
      {isHovered => (
        <View style={(selected || isHovered) && styles.selected}>
          <PlatformTouchable
            aria-current={selected ? 'page' : undefined}
            onPress={() => onChannelSelection?.(channel)}
            style={styles.row}>
            <ChannelAvatar channel={channel} />
            <View style={styles.texts}>
              <View style={styles.line}>
                <KitText
                  testID={`channel-list-row-${title}`}
                  black
                  bold={unreadMessageCount > 0}
                  fontSize={16}
                  numberOfLines={1}
                  style={styles.text}>
                  {title}
                </KitText>
                <KitText gray fontSize={14}>
                  {time}
                </KitText>
              </View>
              {lastMessage && (
                <View style={styles.line}>
                  <KitText
                    color={KitColors.N500}
                    fontSize={16}
                    numberOfLines={1}
                    style={styles.text}>
                    {summarize(lastMessage)}
                  </KitText>
                  {unreadMessageCount > 0 && (
                    <View style={styles.count}>
                      <KitText bold fontSize={12} lineHeight={20} color={KitColors.N0}>
                        {unreadMessageCount}
                      </KitText>
                    </View>
                  )}
                </View>
              )}
            </View>
          </PlatformTouchable>
        </View>
      )}
    </Hoverable>
  );
}

/**
 * In both lines the text takes the free width, which keeps the time and the badge at the right
 * edge and cuts long texts short. The badge is at least as wide as it is high, so one digit gives
 * a circle, and longer numbers stretch it with 6 on either side.
 */
const styles = StyleSheet.create({
  selected: { backgroundColor: KitColors.N50 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 78,
    paddingHorizontal: KitSpacing.l,
    gap: KitSpacing.m,
  },
  texts: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  text: { flex: 1 },
  count: {
    minWidth: 20,
    height: 20,
    alignItems: 'center',
    paddingHorizontal: 6,
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.brand,
  },
});
