/*
 * Lays out the row along the top edge of the player. The dismiss flag is tested first and replaces
 * everything else with one button; otherwise the row holds the title and, in browsers, the
 * buttons. Which popup is open is not stored here: the share button reads openPopup and asks for
 * changes through onOpenPopup, so the parent decides.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';

import { PlayerEvents } from '../analytics/playerAnalytics';
import { buildShortLink } from '../share/buildShortLink';
import { createPopoverAnchor, moveAnchor } from '../share/popoverPosition';
import { ShareModal } from '../share/ShareModal';
import type { ControlsRegion } from './ControlsRegion';
import { PlayerButton } from './PlayerButton';
import { BasicInfo } from './texts';

/** On phones a button that closes the player. In browsers the title, and buttons to give and share. */
export function TopControls({ player, controls, flags, layout, ...popups }: ControlsRegion) {
  const { t } = useTranslation(['media', 'common']);
  const { data } = player;

  // Comes before the poster test below, so the player can also be closed while the poster is
  // showing.
  if (flags.dismiss) {
    return (
      <View style={styles.row}>
        <PlayerButton
          icon="chevron-down"
          label={t('dismiss')}
          frameless
          onPress={player.onDismiss}
        />
      </View>
    );
  }
  if (player.isPrePlayPosterShowing) return null;

  // Stays false in a tiny player, where the row has only the title or the empty space.
  const hasButtons = hostPlatform === 'web' && !layout.isTiny;
  return (
    <View style={styles.row}>
      {flags.basicInfo ? (
        <BasicInfo title={data.title} subtitle={layout.isCompact ? '' : data.subtitle} />
      ) : (
        <View style={styles.space} />
      )}
      {hasButtons && (
        <View style={styles.buttons}>
          {player.featureGiving && data.appKey && data.mediaItemShortCode ? (
            <PlayerButton
              icon="give"
              label={t('common:give')}
              size="small"
              frameless
              tooltipPosition="bottom center"
              onPress={controls.handleGive}
            />
          ) : null}
          {player.featureShareable && <ShareButton player={player} layout={layout} {...popups} />}
        </View>
      )}
    </View>
  );
}

/**
 * Opening takes two steps: the anchor is moved to the button, then the popup state changes. The
 * modal gets the anchor, not the button, as its target.
 */
function ShareButton({
  player,
  layout,
  openPopup,
  onOpenPopup,
}: Pick<ControlsRegion, 'player' | 'layout' | 'openPopup' | 'onOpenPopup'>) {
  const { t } = useTranslation('common');
  const { customPath, mediaItemShortCode: shortCode } = player.data;
  const button = useRef<ComponentRef<typeof View>>(null);
  // The initialiser runs once, so moveAnchor and the modal work with the same anchor object on
  // every render.
  const [anchor] = useState(createPopoverAnchor);

  const open = () =>
    moveAnchor(anchor, button.current, () => {
      // Runs in the callback of moveAnchor, so that the modal doesn't open against an old position
      // of the button.
      onOpenPopup('share')(true);
      player.sendEvent(PlayerEvents.share, 'share-modal');
    });

  return (
    <View ref={button}>
      <PlayerButton
        icon="share"
        label={t('share')}
        size="small"
        frameless
        tooltipPosition="bottom center"
        onPress={open}
      />
      <ShareModal
        isOpen={openPopup === 'share'}
        anchorBottom={layout.isCompact}
        onClose={() => onOpenPopup('share')(false)}
        shortLink={buildShortLink({ shortCode, customPath })}
        targetRef={anchor}
        onSendAnalytics={target => player.sendEvent(PlayerEvents.share, target)}
      />
    </View>
  );
}

/**
 * With box-none the row itself takes no presses, only its children do, so the gaps don't block the
 * video. The space stands in for a missing title and keeps the buttons at the right.
 */
const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    flexDirection: 'row',
    alignItems: 'flex-start',
    pointerEvents: 'box-none',
  },
  space: { flex: 1, pointerEvents: 'none' },
  // the icons, not their round areas, are in line with the title
  buttons: { flexDirection: 'row', marginTop: -10, marginRight: -12 },
});
