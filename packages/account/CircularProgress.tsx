import { View } from 'react-native';

import { IconCanvas } from '~/kit/icons/IconCanvas';
import { KitColors } from '~/kit/tokens';

interface CircularProgressProps {
  /** From 0 to 100. */
  percent?: number;
  /** Of the ring with the progress, at its outer edge. */
  radius?: number;
  /** The ring behind it, which has the same centre line. */
  bgRingWidth?: number;
  progressRingWidth?: number;
  ringColor?: string;
  ringBgColor?: string;
  clockwise?: boolean;
  /** Shown beside a background ring that is narrower than the progress. */
  bgColor?: string;
  /** Where the progress starts, from the top. */
  startDegrees?: number;
  /** For screen readers. */
  label?: string;
}

/** A ring that is filled from the top. */
export function CircularProgress({
  percent = 0,
  radius = 18,
  bgRingWidth = 6,
  progressRingWidth = 4,
  ringColor = KitColors.brand,
  ringBgColor = KitColors.N50,
  clockwise = true,
  bgColor = KitColors.N0,
  startDegrees = 0,
  label,
}: CircularProgressProps) {
  const line = radius - progressRingWidth / 2;
  const size = 2 * line + Math.max(bgRingWidth, progressRingWidth);
  const length = 2 * Math.PI * line;

  const ring = (color: string, width: number, share = 1) =>
    `<circle r="${line}" fill="none" stroke="${color}" stroke-width="${width}" stroke-dasharray="${share * length} ${length}"/>`;
  const rings = [
    progressRingWidth > bgRingWidth ? ring(bgColor, progressRingWidth) : '',
    ring(ringBgColor, bgRingWidth),
    percent > 0 ? ring(ringColor, progressRingWidth, percent / 100) : '',
  ];
  // a circle begins at the right, and runs clockwise
  const transform = `rotate(${startDegrees - 90}) scale(1 ${clockwise ? 1 : -1})`;

  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}>
      <View aria-hidden>
        <IconCanvas
          label=""
          width={size}
          height={size}
          color={ringColor}
          drawing={{
            viewBox: `${-size / 2} ${-size / 2} ${size} ${size}`,
            shapes: `<g transform="${transform}">${rings.join('')}</g>`,
          }}
        />
      </View>
    </View>
  );
}
