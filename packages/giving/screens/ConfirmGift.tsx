import { useState } from 'react';

import { IgnoreDoubleTap, Inert } from '~/kit/KitComponents';

import { GiftBox } from '../components/GiftBox';
import { GuestPayment } from '../components/GuestPayment';
import { MemberPayment } from '../components/MemberPayment';
import type { PaymentProps } from '../components/PaymentProps';
import type { FundLists } from '../funds';
import type { PaymentOptions } from '../getOrder';
import type { Gift } from '../giftAddress';
import { useDonor } from '../hooks/useDonor';
import { useGivingMode } from '../hooks/useGivingMode';
import { useKioskTimeout } from '../hooks/useKioskTimeout';
import { useSubmitGifts } from '../hooks/useSubmitGifts';
import type { DonationTerminal } from '../services/DonationTerminal';

interface ConfirmGiftProps {
  terminal: DonationTerminal;
  funds: FundLists;
  gift: Gift;
  onChangeGift(gift: Gift): void;
  onGiven(): void;
  /** Called at a kiosk when the donor has left without giving. */
  onAbandon(): void;
}

/** The second step of a gift: a summary, then who gives it and how it is paid. */
export function ConfirmGift({
  terminal,
  funds,
  gift,
  onChangeGift,
  onGiven,
  onAbandon,
}: ConfirmGiftProps) {
  const { isSignedIn } = useDonor();
  const { isKiosk } = useGivingMode();
  // not in the components below: a sign-in replaces them, which would unlock the button
  const submission = useSubmitGifts({ terminal, onSuccess: onGiven });
  useKioskTimeout(isKiosk && !submission.isSubmitting, onAbandon);
  const [options, setOptions] = useState<PaymentOptions>({
    coversFee: Boolean(terminal.donor_covered_fees_default_enabled),
    note: '',
  });

  const payment: PaymentProps = {
    terminal,
    gift,
    options,
    onChangeOptions: setOptions,
    submission,
  };
  return (
    <IgnoreDoubleTap>
      <Inert when={submission.isSubmitting}>
        <GiftBox terminal={terminal} funds={funds} gift={gift} onChange={onChangeGift} />
      </Inert>
      {isSignedIn ? <MemberPayment {...payment} /> : <GuestPayment {...payment} />}
    </IgnoreDoubleTap>
  );
}
