/*
 * Maps keys to player actions through one table. runShortcut looks up the key, drops the cases
 * that belong to the browser or to a focused control, shows the controls and runs the action with
 * the current targets.
 */
import type { PlayerControlsProps } from './PlayerControlsProps';
import type { Subtitles } from './settings/useSubtitles';
import type { PlayerControlsState } from './usePlayerControls';

interface ShortcutTargets {
  controls: PlayerControlsState;
  player: PlayerControlsProps;
  subtitles: Subtitles;
}

const changeVolume =
  (change: number) =>
  ({ controls }: ShortcutTargets) => {
    // A sum of 0 or less mutes, and a larger one unmutes: from 0.05, ArrowDown gives 0 and mutes;
    // from 0, ArrowUp gives 0.05 and unmutes.
    const volume = controls.volume + change;
    controls.handleMutechange(volume <= 0);
    controls.handleVolumeChange(volume);
  };
const skipBackward = ({ controls }: ShortcutTargets) => controls.skipBackward();
const skipForward = ({ controls }: ShortcutTargets) => controls.skipForward();
const togglePlay = ({ controls }: ShortcutTargets) => controls.handleTogglePlay();

const shortcuts: Record<string, (targets: ShortcutTargets) => void> = {
  j: skipBackward,
  ArrowLeft: skipBackward,
  l: skipForward,
  ArrowRight: skipForward,
  ArrowUp: changeVolume(0.05),
  ArrowDown: changeVolume(-0.05),
  k: togglePlay,
  ' ': togglePlay,
  f: ({ player }) => player.onToggleFullscreen(),
  m: ({ controls }) => controls.handleMutechange(!controls.isMuted),
  c: ({ subtitles }) => subtitles.toggle(),
};

/** Runs the shortcut of a key, if it has one. */
export function runShortcut(event: KeyboardEvent, targets: ShortcutTargets) {
  const run = shortcuts[event.key];
  // Combinations such as Ctrl+F stay with the browser, because this returns before preventDefault.
  if (!run || event.ctrlKey || event.metaKey || event.altKey) return;
  const control = (event.target as Element).closest('button, [role=button], [role=menuitem]');
  if (control && event.key === ' ') return; // the space bar presses the control
  // Keeps the arrow keys and the space bar from also scrolling the page.
  event.preventDefault();
  targets.controls.showControls();
  run(targets);
}
