import type { PointerEvent } from 'react-native';

interface SliderEvents {
  isVertical?: boolean;
  /** All get the place of the pointer, from 0 (left or bottom) to 1. */
  onStart?(fraction: number): void;
  onDrag(fraction: number): void;
  onEnd?(fraction: number): void;
  /** The mouse is over the slider, or has left it. */
  onHover?(fraction: number | undefined): void;
}

interface Target extends Element {
  isDragging?: boolean;
}

/** Props that let a view follow the mouse, a finger or a pen. Only browsers call them. */
export function sliderHandlers({ isVertical, onStart, onDrag, onEnd, onHover }: SliderEvents) {
  const targetOf = ({ currentTarget }: PointerEvent) => currentTarget as unknown as Target;

  function fractionOf(event: PointerEvent) {
    const { left, bottom, width, height } = targetOf(event).getBoundingClientRect();
    const { clientX, clientY } = event.nativeEvent;
    const fraction = isVertical ? (bottom - clientY) / height : (clientX - left) / width;
    return Math.min(1, Math.max(0, fraction || 0));
  }

  function end(event: PointerEvent) {
    const target = targetOf(event);
    if (!target.isDragging) return;
    target.isDragging = false;
    onEnd?.(fractionOf(event));
  }

  return {
    onPointerDown(event: PointerEvent) {
      const target = targetOf(event);
      target.isDragging = true;
      target.setPointerCapture(event.nativeEvent.pointerId); // it may leave the slider while dragging
      const fraction = fractionOf(event);
      onStart?.(fraction);
      onDrag(fraction);
    },
    onPointerMove(event: PointerEvent) {
      if (targetOf(event).isDragging) onDrag(fractionOf(event));
      else if (event.nativeEvent.pointerType === 'mouse') onHover?.(fractionOf(event));
    },
    onPointerUp: end,
    onPointerCancel: end,
    onPointerLeave: () => onHover?.(undefined),
  };
}

/** Without this, the browser would scroll the page when a finger drags the slider. */
export const noScrolling = { touchAction: 'none' } as object;
