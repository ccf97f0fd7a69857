import type { AccountAction, AccountBlockProps } from './AccountBlockProps';

/** A dialog that changes one part of the account. */
export interface AccountDialogProps {
  account: AccountBlockProps;
  /** What the service says about this part. */
  action: AccountAction;
  isVisible: boolean;
  onClose(): void;
}
