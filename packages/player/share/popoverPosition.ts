import { Animated, type MeasureInWindowOnSuccessCallback } from 'react-native';

import { KitSpacing } from '~/kit/tokens';

/** Where the button is that opens a popover, in the window. The popover follows these values. */
export type PopoverAnchor = Record<'left' | 'top' | 'width' | 'height', Animated.Value>;

export const createPopoverAnchor = (): PopoverAnchor => ({
  left: new Animated.Value(0),
  top: new Animated.Value(0),
  width: new Animated.Value(0),
  height: new Animated.Value(0),
});

/** Moves the anchor to a button. `onDone` is called when the button has been measured. */
export const moveAnchor = (
  anchor: PopoverAnchor,
  button: { measureInWindow(callback: MeasureInWindowOnSuccessCallback): void } | null,
  onDone?: () => void,
) =>
  button?.measureInWindow((left, top, width, height) => {
    anchor.left.setValue(left);
    anchor.top.setValue(top);
    anchor.width.setValue(width);
    anchor.height.setValue(height);
    onDone?.();
  });

type Side = 'top' | 'bottom' | 'left' | 'right';
export type PopoverPosition = Side | `${Side}-${'start' | 'end'}`;

/** On one axis: which part of the target and of the popover meet (0 to 1), and how many gaps. */
const places = {
  start: [0, 0, 0],
  center: [0.5, 0.5, 0],
  end: [1, 1, 0],
  before: [0, 1, -1],
  after: [1, 0, 1],
} as const;

interface Popover {
  targetRef: PopoverAnchor;
  /** Space between the target and the popover. */
  targetOffset?: number;
  width: number;
  height: number;
  position?: PopoverPosition;
}

/** The place of a popover beside its target. */
export function getAnchoredPopoverPosition({
  targetRef,
  targetOffset = KitSpacing.s,
  width,
  height,
  position = 'top-start',
}: Popover) {
  const [side, along = 'center'] = position.split('-') as [Side, ('start' | 'end')?];
  const isAbove = side === 'top' || side === 'bottom';
  const across = side === 'top' || side === 'left' ? 'before' : 'after';

  const place = (edge: Animated.Value, length: Animated.Value, own: number, name: PlaceName) => {
    const [ofTarget, ofPopover, gaps] = places[name];
    const shift = gaps * targetOffset - ofPopover * own;
    return Animated.add(edge, Animated.add(Animated.multiply(length, ofTarget), shift));
  };
  return {
    left: place(targetRef.left, targetRef.width, width, isAbove ? along : across),
    top: place(targetRef.top, targetRef.height, height, isAbove ? across : along),
  };
}

type PlaceName = keyof typeof places;
