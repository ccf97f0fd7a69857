/**
 * Maps the name of a sheet's animation to the place and opacity that the sheet has while hidden.
 * Slides use the window's size, so the whole window's length is covered: `slideInLeft` gives x
 * -400 in a window 400 wide.
 */
interface Offset {
  opacity?: number;
  x?: number;
  y?: number;
}

interface Size {
  width: number;
  height: number;
}

const fade = (): Offset => ({ opacity: 0 });
const below = ({ height }: Size): Offset => ({ y: height });
const above = ({ height }: Size): Offset => ({ y: -height });
const left = ({ width }: Size): Offset => ({ x: -width });
const right = ({ width }: Size): Offset => ({ x: width });
/**
 * Ignores the window, because the sheet also fades and needn't move out of sight.
 */
const slightlyBelow = (): Offset => ({ opacity: 0, y: 30 });

/** Offset and opacity of a sheet before its opening animation, or after its closing animation. */
const offsets = {
  fadeIn: fade,
  fadeOut: fade,
  slideInUp: below,
  slideOutDown: below,
  slideInDown: above,
  slideOutUp: above,
  slideInLeft: left,
  slideOutLeft: left,
  slideInRight: right,
  slideOutRight: right,
  rise: slightlyBelow,
  sink: slightlyBelow,
};

export type SheetAnimation = keyof typeof offsets;

export const getOffset = (animation: SheetAnimation, window: Size) => offsets[animation](window);
