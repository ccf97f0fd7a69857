import { KitColors } from '~/kit/tokens';

import { touchHeight } from './KioskButton';

/** The look of the fields in the forms of the kiosk. */
export const fieldLook = {
  labelStyle: { color: KitColors.N900, fontSize: 16, fontWeight: 'bold' },
  inputStyle: { height: touchHeight },
} as const;
