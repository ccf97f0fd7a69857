import type { ComponentProps } from 'react';

import { KioskButton, touchHeight } from '../inputs/KioskButton';

/** The button at the bottom of a dialog. */
export const KioskModalButton = (props: ComponentProps<typeof KioskButton>) => (
  <KioskButton height={touchHeight} paddingLeft={32} paddingRight={32} {...props} />
);
