import { KitListItem } from '~/kit/KitComponents';
import type { KitListItemProps } from '~/kit/rows/KitListItem';
import { KitSpacing } from '~/kit/tokens';

/** A row of the account that opens something. On small phones it grows: dates are never cut off. */
export const AccountRow = (props: KitListItemProps) => (
  <KitListItem
    showRightIconOnAndroid
    subtitleLength={4}
    innerPaddingVertical={KitSpacing.s}
    {...props}
  />
);
