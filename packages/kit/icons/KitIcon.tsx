import { Suspense } from 'react';
import { View, type ViewStyle } from 'react-native';

import { loadOnUse } from '../loadOnUse';
import { IconCanvas } from './IconCanvas';
import { type IconName, KitIconTable } from './KitIconTable';
import { normalizeStyleProp } from './normalizeStyleProp';

export interface KitIconProps {
  name?: IconName;
  size?: number;
  width?: number;
  height?: number;
  color?: string;
  style?: ViewStyle | (ViewStyle | undefined | null | false)[];
}

/** The icons of payment cards are large, so they are loaded on first use. */
const CardCanvas = loadOnUse(() => import('./CardCanvas'));

export function KitIcon({ name = 'edit', size = 25, color = '#000', ...props }: KitIconProps) {
  const drawing = KitIconTable[name];
  if (!drawing) return null; // a page from the server may name an icon that this version lacks
  const width = props.width || size;
  const height = props.height || size;
  const style = normalizeStyleProp(props.style);
  const canvas = { drawing, label: name, width, height, color, style };
  if (drawing.shapes) return <IconCanvas {...canvas} />;
  return (
    <Suspense fallback={<View style={[{ width, height }, style]} />}>
      <CardCanvas {...canvas} />
    </Suspense>
  );
}
