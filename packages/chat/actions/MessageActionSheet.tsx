/*
 * Shows the quick reactions above the actions of a message in a modal. It has no state of its own:
 * taps go to the caller, who also decides about visibility.
 */
import { ActionSheetItem, KitModal } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { EmojiBar } from './EmojiBar';
import type { getMenu, MessageAction } from './menuItems';

interface MessageActionSheetProps {
  isVisible: boolean;
  /**
   * A request to close. The sheet stays until `isVisible` becomes false.
   */
  onClose(): void;
  /** Called after the closing animation. */
  onHidden(): void;
  /**
   * Each `action` is also a React key, so it may occur once.
   */
  items: ReturnType<typeof getMenu>;
  onAction(action: MessageAction): void;
  toggleReaction(emoji: string): void;
}

/** The menu of a message. It stays open until the caller closes it. */
export const MessageActionSheet = ({
  isVisible,
  onClose,
  onHidden,
  items,
  onAction,
  toggleReaction,
}: MessageActionSheetProps) => (
  <KitModal visible={isVisible} setVisible={onClose} onClose={onHidden}>
    <EmojiBar toggleReaction={toggleReaction} />
    {items.map(({ action, icon, label }) => (
      <ActionSheetItem
        key={action}
        icon={icon}
        iconColor={KitColors.N900}
        label={label}
        onPress={() => onAction(action)}
      />
    ))}
  </KitModal>
);
