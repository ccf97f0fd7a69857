/*
 * Looks up a colour name and a size name in two tables and spreads both entries into
 * `KitIconCircle`.
 */
import type { IconName } from '../icons/KitIconTable';
import { KitColors } from '../tokens';
import { KitIconCircle } from './KitIconCircle';

/**
 * The prop types come from the keys of these tables, so a new entry is a valid `color` at once,
 * and removing one makes its uses fail the type check.
 */
const colors = {
  default: { backgroundColor: KitColors.N75, color: KitColors.N900 },
  blue: { backgroundColor: KitColors.S100, color: KitColors.brand },
  green: { backgroundColor: KitColors.G50, color: KitColors.G700 },
};

const sizes = {
  xs: { circleSize: 24, size: 14 },
  sm: { circleSize: 48, size: 20 },
  md: { circleSize: 64, size: 30 },
  lg: { circleSize: 96, size: 40 },
};

interface KitContainedIconProps {
  name: IconName;
  color?: keyof typeof colors;
  size: keyof typeof sizes;
}

/** An icon in a tinted circle, for the top of a page with a single message. */
export const KitContainedIcon = ({ name, color = 'default', size }: KitContainedIconProps) => (
  <KitIconCircle name={name} {...colors[color]} {...sizes[size]} />
);
