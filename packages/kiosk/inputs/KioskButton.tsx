import type { ComponentProps } from 'react';

import { KitButton } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

type KitButtonProps = ComponentProps<typeof KitButton>;

/** The height of everything that people touch at the kiosk, but for its large buttons. */
export const touchHeight = 54;

/** The button of the kiosk. Any prop replaces its default. */
export const KioskButton = (props: KitButtonProps) => (
  <KitButton
    color={defaultColor(props)}
    height={props.small ? touchHeight : 74}
    borderRadius={37}
    {...props}
    titleStyle={[{ fontSize: 20, fontWeight: 'bold' }, props.titleStyle]}
  />
);

function defaultColor({ red, secondary }: KitButtonProps) {
  if (red) return undefined;
  return secondary ? KitColors.N100 : KitColors.N900;
}
