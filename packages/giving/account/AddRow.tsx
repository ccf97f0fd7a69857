import { IconBox } from '~/kit/KitComponents';

import { AccountRow } from './AccountRow';

interface AddRowProps {
  title: string;
  subtitle?: string;
  onPress(): void;
}

/** A row that adds something, such as a gift. */
export const AddRow = (props: AddRowProps) => (
  <AccountRow {...props} ImageComponent={<IconBox name="add-s" size={12} isDark />} />
);
