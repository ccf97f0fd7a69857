/*
 * Draws one emoji with its count and lets a press toggle the user's own reaction. `size` drives
 * both scale and opacity: it grows when a later bubble enters and shrinks before the last reaction
 * goes. The count and the selection come from the props, so a toggle shows up in them only when
 * the parent passes new values. Who has reacted is shown in a tooltip on the web, and elsewhere
 * through a handler of `ChatContext` after a long press.
 */
import Color from 'color';
import { type RefObject, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet } from 'react-native';
import { useSelector, useStore } from 'react-redux';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { userIdSelector } from '~/chatCore/store/chatSelectors';
import type { ChatRootState } from '~/chatCore/store/chatStore';
import { sbToggleReaction } from '~/chatCore/store/toggleReaction';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { hostPlatform } from '~/kit/host';
import { KitText } from '~/kit/KitComponents';
import { Tooltip } from '~/kit/overlays/Tooltip';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { createAnimation, useNativeDriver } from '~/kit/touch/feedback';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { useChatContext } from '../ChatContext';
import { ReactionNames } from './ReactionNames';

interface ReactionBubbleProps {
  message: GroupMessage;
  emoji: string;
  /** Who has reacted. Without anybody, the bubble invites the first reaction. */
  userIds: string[];
  isSelected: boolean;
  /** Whether a new bubble grows in. */
  animates: RefObject<boolean>;
  disabled?: boolean;
}

const tint = Color(KitColors.brand).lighten(0.42).hex();
const pressedTint = Color(KitColors.brand).lighten(0.32).hex();

/** An emoji, and how many people reacted with it. A press adds or removes the user's own reaction. */
export function ReactionBubble({
  message,
  emoji,
  userIds,
  isSelected,
  animates,
  disabled,
}: ReactionBubbleProps) {
  const colors = useSchemeColors();
  // The channel is read from the store at the press and not subscribed to, so a change of it
  // doesn't render each bubble again.
  const { getState } = useStore<ChatRootState>();
  const userId = useSelector(userIdSelector);
  const { handleSelectingReaction } = useChatContext();
  const { run } = useOneAtATime();
  const [size] = useState(() => new Animated.Value(1));
  const count = userIds.length;

  const appear = () => Animated.spring(size, { toValue: 1, friction: 7, useNativeDriver }).start();
  const enter = useEffectEvent(() => {
    if (!animates.current) return;
    size.setValue(0);
    appear();
  });
  // Runs before the first paint, because otherwise a new bubble would flash at full size before it
  // springs up from 0.
  useLayoutEffect(() => enter(), []);

  const toggle = () =>
    run('toggle', async () => {
      const { channel } = getState().chat;
      if (!channel || !userId) return;
      // True when the toggle takes the last reaction away. With `count` 1 and `isSelected` the
      // bubble shrinks first and the request waits for that; with `count` 2 the bubble stays and
      // nothing is animated. If the toggle reports that it isn't done, the bubble springs back.
      const isLast = count === 1 && isSelected;
      if (isLast) await new Promise(resolve => createAnimation(size, 0, 150).start(resolve));
      const isDone = await sbToggleReaction(channel, message, emoji, userId);
      if (isLast && !isDone) appear();
    });

  // Left undefined on the web, where the tooltip shows the names, and for a bubble without
  // reactions, which has nobody to show.
  const showPeople =
    hostPlatform !== 'web' && count > 0 && handleSelectingReaction
      ? () => handleSelectingReaction(message, emoji)
      : undefined;
  const [color, pressedColor] = isSelected
    ? [tint, pressedTint]
    : [colors.fill, colors.fillPressed];
  const textColor = isSelected ? KitColors.brand : colors.text;
  const bubble = (
    <Pressable
      role="button"
      disabled={disabled}
      delayLongPress={200}
      onPress={() => void toggle()}
      onLongPress={showPeople}
      style={({ pressed }) => [styles.bubble, { backgroundColor: pressed ? pressedColor : color }]}>
      {!count && (
        <KitText bold color={textColor}>
          +
        </KitText>
      )}
      <KitText fontSize={14}>{emoji}</KitText>
      {count > 0 && (
        <KitText fontSize={12} color={textColor}>
          {count}
        </KitText>
      )}
    </Pressable>
  );
  return (
    <Animated.View style={{ opacity: size, transform: [{ scale: size }] }}>
      {hostPlatform === 'web' && count > 0 && !disabled ? (
        <Tooltip
          keepTooltipInside
          maxWidth={240}
          label={<ReactionNames emoji={emoji} userIds={userIds} />}>
          {bubble}
        </Tooltip>
      ) : (
        bubble
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bubble: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.xs,
    height: 28,
    paddingHorizontal: KitSpacing.s,
    borderRadius: KitRadius.full,
  },
});
