import { View } from 'react-native';

import { IconCanvas } from '~/kit/icons/IconCanvas';
import { KitColors } from '~/kit/tokens';

const size = 38;
const radius = 16;
const length = 2 * Math.PI * radius;

const circle = (color: string, width: number, drawn: number) =>
  `<circle cx="19" cy="19" r="${radius}" fill="none" stroke="${color}" stroke-width="${width}" stroke-dasharray="${drawn} ${length}" transform="rotate(-90 19 19)"/>`;

/** A ring that is filled from the top, clockwise. */
export const CircularProgress = ({ percent, label }: { percent: number; label: string }) => (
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
        color={KitColors.brand}
        drawing={{
          viewBox: `0 0 ${size} ${size}`,
          shapes:
            circle(KitColors.N50, 6, length) +
            (percent > 0 ? circle(KitColors.brand, 4, (percent / 100) * length) : ''),
        }}
      />
    </View>
  </View>
);
