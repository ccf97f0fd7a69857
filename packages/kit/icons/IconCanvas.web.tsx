import { unstable_createElement } from 'react-native-web';

import type { IconCanvasProps } from './IconCanvas';

/** The browser draws the shapes itself. They are our own, so they can go in as markup. */
export const IconCanvas = ({ drawing, label, color, ...props }: IconCanvasProps) =>
  unstable_createElement('svg', {
    ...props,
    viewBox: (drawing.viewBox ?? '0 0 24 24') || undefined,
    fill: color,
    role: 'img',
    'aria-label': label,
    dangerouslySetInnerHTML: { __html: drawing.shapes },
  });
