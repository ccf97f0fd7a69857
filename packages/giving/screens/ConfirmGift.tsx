import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitSpacing } from '~/kit/tokens';

import { Frozen } from '../components/Frozen';
import { GiftSummary } from '../components/GiftSummary';
import { GuestPayment } from '../components/GuestPayment';
import { MemberPayment } from '../components/MemberPayment';
import type { PaymentProps } from '../components/PaymentProps';
import type { FundLists } from '../funds';
import type { PaymentOptions } from '../getOrder';
import type { Gift } from '../giftAddress';
import { useDonor } from '../hooks/useDonor';
import { useSubmitGifts } from '../hooks/useSubmitGifts';
import type { DonationTerminal } from '../services/DonationTerminal';

interface ConfirmGiftProps {
  terminal: DonationTerminal;
  funds: FundLists;
  gift: Gift;
  onChangeGift(gift: Gift): void;
  onGiven(): void;
}

/** The second step of a gift: a summary, then who gives it and how it is paid. */
export function ConfirmGift({ terminal, funds, gift, onChangeGift, onGiven }: ConfirmGiftProps) {
  const { isSignedIn } = useDonor();
  // not in the components below: a sign-in replaces them, which would unlock the button
  const submission = useSubmitGifts({ terminal, onSuccess: onGiven });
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
    <View style={styles.steps}>
      <Frozen isFrozen={submission.isSubmitting}>
        <GiftSummary terminal={terminal} funds={funds} gift={gift} onChange={onChangeGift} />
      </Frozen>
      {isSignedIn ? <MemberPayment {...payment} /> : <GuestPayment {...payment} />}
    </View>
  );
}

const styles = StyleSheet.create({ steps: { gap: KitSpacing.xl } });
