import { useState } from 'react';
import { View, type ViewProps } from 'react-native';

import { FadeIn } from '../animation/FadeIn';

/** Later rows are rendered before they are visible, so nobody would see them fade in. */
const firstRows = 12;

interface AppearingCellProps extends ViewProps {
  index: number;
  item: unknown;
  cellKey: string;
}

/** Wraps a row of a list. The first rows fade in. */
export function AppearingCell({ index, item: _, cellKey: __, ...view }: AppearingCellProps) {
  const [fadesIn] = useState(index < firstRows);
  return fadesIn ? <FadeIn {...view} /> : <View {...view} />;
}
