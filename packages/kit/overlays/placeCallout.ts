import { KitSpacing } from '../tokens';

/** The edge of the bubble that is at the point. */
export enum EVerticalAlignAchor {
  TOP = 'top',
  BOT = 'bottom',
}

/** `RIGHT` lets the bubble end near the point, `LEFT` lets it begin there. It stays in the window. */
export enum EHorizontalAlignAchor {
  RIGHT = 'right',
  LEFT = 'left',
}

/** Width and height of the square that becomes the arrow. */
export const arrowSize = 18;

const gap = 12;
const margin = KitSpacing.l;

interface Placement {
  anchorX: number;
  anchorY: number;
  /** The size of the bubble. */
  width: number;
  height: number;
  padding: number;
  windowWidth: number;
  vertical: EVerticalAlignAchor;
  horizontal: EHorizontalAlignAchor;
}

/** Where a bubble and its arrow are. The arrow's distances begin inside the padding of the bubble. */
export function placeCallout({ anchorX, anchorY, width, height, padding, ...rest }: Placement) {
  const { windowWidth, vertical, horizontal } = rest;
  const outside = -(padding + arrowSize / 3);
  const isBelow = vertical === EVerticalAlignAchor.TOP;
  const isRight = horizontal === EHorizontalAlignAchor.RIGHT;
  const right = Math.min(windowWidth - margin, anchorX + padding + arrowSize);
  const left = isRight ? right - width : Math.max(margin, anchorX - padding);
  return {
    bubble: { left, top: isBelow ? anchorY + gap : anchorY - height - gap },
    arrow: {
      ...(isBelow ? { top: outside } : { bottom: outside }),
      ...(isRight
        ? { right: right - anchorX - padding - arrowSize / 2 }
        : { left: anchorX - arrowSize / 2 - left - padding }),
    },
  };
}
