/*
 * Wraps PlayerButton for the main actions, adding icon, translated label and shortcut key. No
 * control keeps state: the caller passes what is playing or fullscreen and handles the press. The
 * keys given here are only props of the button; shortcuts.ts runs them, so a changed key must be
 * changed in both places.
 */
import { useTranslation } from 'react-i18next';

import { hostPlatform } from '~/kit/host';

import { PlayerButton, type PlayerButtonSize } from './PlayerButton';

interface CentreButtonProps {
  size: PlayerButtonSize;
  onPress(): void;
}

export function PlayPauseControl({
  isPlaying,
  ...button
}: CentreButtonProps & { isPlaying: boolean }) {
  const { t } = useTranslation('common');
  // Icon and label are chosen as a pair, so they can't disagree. They name what a press will do,
  // not the current state.
  const [icon, label] = isPlaying
    ? (['pause', t('pause')] as const)
    : (['play', t('play')] as const);
  return <PlayerButton icon={icon} label={label} shortcut="k" {...button} />;
}

export function SkipBackwardControl(button: CentreButtonProps) {
  const { t } = useTranslation('media');
  return (
    <PlayerButton
      icon="skip-backward-10"
      label={t('skipBackward')}
      shortcut="j"
      frameless
      {...button}
    />
  );
}

export function SkipForwardControl(button: CentreButtonProps) {
  const { t } = useTranslation('media');
  return (
    <PlayerButton
      icon="skip-forward-10"
      label={t('skipForward')}
      shortcut="l"
      frameless
      {...button}
    />
  );
}

interface FullscreenControlProps {
  isFullscreen: boolean;
  toggleFullscreen(): void;
}

/**
 * The automatic left margin takes up the free space in a row, which moves this button to the right
 * end.
 */
export function FullscreenControl({ isFullscreen, toggleFullscreen }: FullscreenControlProps) {
  const { t } = useTranslation('media');
  return (
    <PlayerButton
      icon={isFullscreen ? 'fullscreen-exit' : 'fullscreen'}
      label={isFullscreen ? t('exitFullscreen') : t('fullscreen')}
      shortcut="f"
      size={hostPlatform === 'web' ? 'small' : 'medium'}
      frameless
      onPress={toggleFullscreen}
      style={{ marginLeft: 'auto' }}
    />
  );
}
