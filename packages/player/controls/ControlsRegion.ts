import type { PlayerControlFlags } from '../KitPlayerProps';
import type { PlayerControlsProps } from './PlayerControlsProps';
import type { PlayerControlsState } from './usePlayerControls';

export type PlayerPopup = 'settings' | 'volume' | 'share';

/** What every part of the default controls gets. */
export interface ControlsRegion {
  player: PlayerControlsProps;
  controls: PlayerControlsState;
  flags: Partial<PlayerControlFlags>;
  layout: {
    /** Less than 640 points wide. */
    isCompact: boolean;
    /** Less than 420 points wide. */
    isNarrow: boolean;
    /** Less than 320 points wide. */
    isTiny: boolean;
    /** Colour of the timeline and the volume slider. */
    color: string;
  };
  openPopup?: PlayerPopup;
  onOpenPopup(name: PlayerPopup): (isOpen: boolean) => void;
}
