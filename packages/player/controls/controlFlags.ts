import { hostPlatform } from '~/kit/host';

import type { PlayerControlFlags } from '../KitPlayerProps';
import type { PlayerControlsProps } from './PlayerControlsProps';

/**
 * Which of the default controls are on. Phones have few, because their screens place the player
 * themselves. The overrides of the screen win.
 */
export function getControlFlags(player: PlayerControlsProps): Partial<PlayerControlFlags> {
  const isWeb = hostPlatform === 'web';
  const hasStarted = !player.isPrePlayPosterShowing;
  const onWeb = isWeb && hasStarted;
  return {
    backgroundType: 'solid',
    hotkeys: true,
    skipBackward: true,
    skipForward: true,
    basicInfo: isWeb && (player.featureInfo || player.isFullscreen),
    dismiss: !isWeb && player.onDismiss !== undefined,
    fullscreen: hasStarted,
    legacyLiveChat: onWeb,
    settings: onWeb,
    timeline: onWeb,
    volume: onWeb,
    ...player.controlOverrides,
  };
}
