import { useState } from 'react';
import { View, type ViewProps } from 'react-native';

import { FadeIn } from '../animation/FadeIn';

/** Rows further down come to be before people scroll to them, so nobody would see them fade in. */
const firstRows = 12;

interface AppearingCellProps extends ViewProps {
  index: number;
  item: unknown;
  cellKey: string;
}

/** What the platform's list puts around a row. */
export function AppearingCell({ index, item: _, cellKey: __, ...view }: AppearingCellProps) {
  const [isSeen] = useState(index < firstRows);
  return isSeen ? <FadeIn {...view} /> : <View {...view} />;
}
