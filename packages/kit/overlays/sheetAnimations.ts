interface Away {
  opacity?: number;
  x?: number;
  y?: number;
}

interface Size {
  width: number;
  height: number;
}

const fade = (): Away => ({ opacity: 0 });
const below = ({ height }: Size): Away => ({ y: height });
const above = ({ height }: Size): Away => ({ y: -height });
const left = ({ width }: Size): Away => ({ x: -width });
const right = ({ width }: Size): Away => ({ x: width });

/** Where a sheet is before it comes, or after it has gone. */
const places = {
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
};

export type SheetAnimation = keyof typeof places;

export const whereFrom = (animation: SheetAnimation, window: Size) => places[animation](window);
