import { unstable_createElement } from 'react-native-web';

import type { IconCanvasProps } from './IconCanvas';

/** An inline SVG. The shapes are our own, so it is safe to insert them as markup. */
export const IconCanvas = ({ drawing, label, color, ...props }: IconCanvasProps) =>
  unstable_createElement('svg', {
    ...props,
    viewBox: (drawing.viewBox ?? '0 0 24 24') || undefined,
    fill: color,
    role: 'img',
    'aria-label': label,
    dangerouslySetInnerHTML: { __html: drawing.shapes },
  });
