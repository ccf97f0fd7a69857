import type { ViewStyle } from 'react-native';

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

export function KitIcon({ name = 'edit', size = 25, color = '#000', ...props }: KitIconProps) {
  const drawing = KitIconTable[name];
  if (!drawing) return null; // a page from the server may name an icon that this version lacks
  return (
    <IconCanvas
      drawing={drawing}
      label={name}
      width={props.width || size}
      height={props.height || size}
      color={color}
      style={normalizeStyleProp(props.style)}
    />
  );
}
