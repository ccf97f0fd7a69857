/*
 * Renders a participant as a row with an avatar, a name, a badge for operators and, on request, a
 * menu button. The participants list uses it with the button, and the dialog that confirms a
 * removal uses it without.
 */
import { type ComponentRef, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitBadge, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { LiveChatParticipant } from './LiveChatParticipant';
import { RingedAvatar } from './RingedAvatar';

export const ParticipantAvatar = ({ participant }: { participant: LiveChatParticipant }) => (
  <RingedAvatar user={participant} size={36} />
);

interface ParticipantRowProps {
  participant: LiveChatParticipant;
  /** Adds a button. It is called with the view that contains the button. */
  openActionMenu?(button: ComponentRef<typeof View> | null, participant: LiveChatParticipant): void;
  /**
   * Adds a line below the row. Rows draw only the line above themselves, so that neighbours don't
   * show a double one.
   */
  isLastChild?: boolean;
}

export function ParticipantRow({ participant, openActionMenu, isLastChild }: ParticipantRowProps) {
  const { t } = useTranslation('liveChat');
  // Points to the view around the button, because the caller measures its place in the page to put
  // the menu there. It is read when the button is pressed, after the view has mounted.
  const button = useRef<ComponentRef<typeof View>>(null);
  return (
    <View style={[styles.row, isLastChild && styles.last]}>
      <ParticipantAvatar participant={participant} />
      <KitText color={KitColors.N1000} numberOfLines={1} style={styles.name}>
        {participant.nickname}
      </KitText>
      {participant.isOperator && <KitBadge size="s" text="host" />}
      <View style={styles.space} />
      {openActionMenu && (
        <View ref={button}>
          <KitTouchableIcon
            name="action-h"
            size={20}
            buttonSize={44}
            color={KitColors.N300}
            aria-label={`${t('messageMoreActionTooltip')}: ${participant.nickname}`}
            onPress={() => openActionMenu(button.current, participant)}
          />
        </View>
      )}
    </View>
  );
}

/**
 * A long name shrinks and is cut to one line. With a short name, `space` takes the width that is
 * left and pushes the button to the end of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.s,
    minHeight: 60,
    borderTopWidth: 1,
    borderColor: KitColors.N100,
  },
  last: { borderBottomWidth: 1 },
  name: { flexShrink: 1 },
  space: { flexGrow: 1 },
});
