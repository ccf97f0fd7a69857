/*
 * Wraps a drawing's shapes in an `svg` element as text, which `SvgXml` parses and fills with the
 * icon's colour.
 */
import type { ViewStyle } from 'react-native';
import { SvgXml } from 'react-native-svg';

import type { IconDrawing } from './KitIconTable';

export interface IconCanvasProps {
  drawing: IconDrawing;
  label: string;
  width: number;
  height: number;
  color: string;
  style?: ViewStyle;
}

export function IconCanvas({ drawing, label, color, ...props }: IconCanvasProps) {
  const { viewBox = '0 0 24 24', shapes } = drawing;
  // The default replaces only an absent `viewBox`. An empty one stays empty, and the attribute is
  // left out.
  const frame = viewBox && ` viewBox="${viewBox}"`;
  return (
    <SvgXml
      xml={`<svg${frame}>${shapes}</svg>`}
      fill={color}
      accessibilityLabel={label}
      {...props}
    />
  );
}
