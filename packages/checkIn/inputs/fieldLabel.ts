import { KitColors } from '~/kit/tokens';

/** The labels above the fields of the kiosk. */
export const fieldLabel = { color: KitColors.N900, fontSize: 16, fontWeight: 'bold' } as const;
