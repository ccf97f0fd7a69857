import type { PlayerControlsProps } from '../controls/PlayerControlsProps';

export const TvControls = (_player: PlayerControlsProps) => null;
