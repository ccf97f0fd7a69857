import type { PaymentOptions } from '../getOrder';
import type { Gift } from '../giftAddress';
import type { useSubmitGifts } from '../hooks/useSubmitGifts';
import type { DonationTerminal } from '../services/DonationTerminal';

/** What both kinds of donors need to pay for a gift. */
export interface PaymentProps {
  terminal: DonationTerminal;
  gift: Gift;
  options: PaymentOptions;
  onChangeOptions(options: PaymentOptions): void;
  submission: ReturnType<typeof useSubmitGifts>;
}
