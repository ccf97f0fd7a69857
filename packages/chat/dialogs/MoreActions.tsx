/*
 * Builds the list of actions for a group, where each entry appears only if its own condition
 * holds, and offers the same list inside a modal at the bottom of the screen. Neither component
 * changes the group: each press goes to a callback of the caller, who also passes in the rights
 * and the mute state.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { ActionSheetItem, KitModalV2 } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

interface MoreActionSheetProps {
  isManager: boolean;
  canLeave: boolean;
  isMuted: boolean;
  onLeaveGroup(): void;
  onDeleteGroup(): void;
  onMuteGroup(): void;
}

/** What people can do with a group: the content of a popup or a sheet. */
export function MoreActionSheet({
  isManager,
  canLeave,
  isMuted,
  onLeaveGroup,
  onDeleteGroup,
  onMuteGroup,
}: MoreActionSheetProps) {
  const { t } = useTranslation('groups');
  const { width, height } = useWindowDimensions();
  // Needs a native app in portrait: a window of 390 by 844 shows the entry, 844 by 390 hides it,
  // and a square one still counts as portrait. The value follows rotation, since the hook renders
  // again when the window changes.
  const canMute = hostPlatform !== 'web' && width <= height;
  return (
    <>
      {canMute && (
        <ActionSheetItem
          icon={isMuted ? 'notifications' : 'notifications-off'}
          iconColor={KitColors.N900}
          label={t(isMuted ? 'unmuteNotifications' : 'muteNotifications')}
          onPress={onMuteGroup}
        />
      )}
      {canLeave && (
        <ActionSheetItem
          icon="logout"
          iconColor={KitColors.N900}
          label={t('labelLeaveGroup')}
          onPress={onLeaveGroup}
        />
      )}
      {isManager && (
        <ActionSheetItem
          icon="delete"
          iconColor={KitColors.R500}
          label={t('labelDeleteGroup')}
          onPress={onDeleteGroup}
        />
      )}
    </>
  );
}

/**
 * Takes the props of the list as well, so that everything except the three modal props can be
 * handed on as it is.
 */
interface MoreActionModalProps extends MoreActionSheetProps {
  isVisible: boolean;
  onClose(): void;
  /** Called after the closing animation. */
  onHidden?(): void;
}

/** The same as a sheet, for phones. It stays open until the caller closes it. */
export const MoreActionModal = ({
  isVisible,
  onClose,
  onHidden,
  ...actions
}: MoreActionModalProps) => (
  <KitModalV2
    isVisible={isVisible}
    onClose={onClose}
    onModalHide={onHidden}
    anchorBottom
    coverScreen
    modalStyle={styles.sheet}>
    <MoreActionSheet {...actions} />
  </KitModalV2>
);

const styles = StyleSheet.create({ sheet: { paddingBottom: 24 } });
