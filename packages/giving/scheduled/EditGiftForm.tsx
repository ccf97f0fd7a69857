/*
 * Edits a scheduled gift's funds, amounts, schedule, payment method, note and covered fee in local
 * state, and saves them in one update. A snapshot from the first render holds the gift as the form
 * opened it. Each render builds an order from the current state and compares it with that
 * snapshot, so amounts that nobody touched are saved exactly as stored. Saving first reads the
 * gift again, because the schedule fields must be worked out from its latest state.
 */
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useWrite } from '~/auth/useWrite';
import { DialogButtons, IgnoreDoubleTap, Inert } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { handleError, type ServiceResponse } from '~/service/ServiceResponse';

import { accountLoads } from '../accountLoads';
import { AddGiftLink } from '../components/AddGiftLink';
import { CoverFeeCheckbox } from '../components/CoverFeeCheckbox';
import { FrequencySelector } from '../components/FrequencySelector';
import { GiftNote } from '../components/GiftNote';
import { PaymentMethodRow } from '../components/PaymentMethodRow';
import { Section } from '../components/Section';
import { SendingNotice } from '../components/SendingNotice';
import { SplitGiftRows } from '../components/SplitGiftRows';
import { explainFailure } from '../explainFailure';
import { getFeeRate } from '../fees';
import { canSplitFurther, type FundLists, getFundLists, keepFunds, startSelection } from '../funds';
import { getOrder, type PaymentOptions } from '../getOrder';
import { formatCurrency, sum } from '../money';
import { describeMethod } from '../paymentMethod';
import { sendLast } from '../sendLast';
import type { RecurringDonation } from '../services/donationRecords';
import { DonationsService } from '../services/DonationsService';
import { currencyOf, type DonationTerminal, type FeeRate } from '../services/DonationTerminal';
import type { PaymentInstrument } from '../services/PaymentsService';
import { addGift, isComplete, type SplitGift } from '../SplitGift';
import { getAmountsWithoutFee, keepStoredAmounts, toAmountText } from './coveredFee';
import { SelectPaymentMethod } from './SelectPaymentMethod';
import { useSchedule } from './useSchedule';

interface EditGiftFormProps {
  gift: RecurringDonation;
  terminal: DonationTerminal;
  /** Null if the donor has deleted it. */
  method: PaymentInstrument | null;
  onClose(): void;
  /**
   * Comes ready made from `EditGiftModal`, which owns the state of the delete dialog.
   */
  deleteLink: ReactNode;
}

/** The parts of a scheduled gift as the donor has entered them, without the covered fee. */
function readParts(gift: RecurringDonation, lists: FundLists, rate?: FeeRate) {
  // The order of the amounts matches that of the designations, so the index pairs them. With a
  // rate of 2.9% plus 30 cents and a spread fee, stored amounts of 2585 and 5170 become 2500 and
  // 5000, and the fields show "25" and "50".
  const amounts = getAmountsWithoutFee(gift, rate);
  return gift.designations.map(({ campus, fund }, index): SplitGift => {
    const ids = { campusId: campus ?? '', fundId: fund };
    return {
      key: index + 1,
      amount: toAmountText(amounts[index]),
      campusFundSelection: startSelection(lists, ids),
    };
  });
}

/** Changes a scheduled gift. The amounts belong to the donor: the covered fee is added to them. */
export function EditGiftForm({ gift, terminal, onClose, deleteLink, ...props }: EditGiftFormProps) {
  const { t } = useTranslation('giving');
  const { app } = useShellContext();
  // While this is null, the payment row asks the donor to select a method, and an update sends the
  // payment source embedded in the gift.
  const [method, setMethod] = useState(props.method);
  const funds = keepFunds(
    getFundLists(terminal),
    gift.designations.map(({ fund }) => fund),
  );
  // Computed once and never set again. If this followed later renders, `keepStoredAmounts` would
  // compare the form with itself and miss the donor's changes. The state below starts from the
  // same values, so the first comparison finds no difference.
  const [stored] = useState(() => {
    const { donor_covered_fees_enabled: canCoverFee } = terminal;
    // The fee was stored under the method the gift opened with, so that method's rate takes it out
    // again. Without a rate the stored amounts are shown unchanged.
    const rate = canCoverFee ? getFeeRate(terminal, method?.type) : undefined;
    const parts = readParts(gift, funds, rate);
    const options: PaymentOptions = {
      coversFee: Boolean(gift.donor_covered_fee),
      note: gift.donor_memo ?? '',
    };
    return { parts, options, order: getOrder(terminal, parts, options, method?.type) };
  });
  const [parts, setParts] = useState(stored.parts);
  const [options, setOptions] = useState(stored.options);
  const { schedule, setSchedule, getFields } = useSchedule(gift);
  const [isSelectingMethod, setSelectingMethod] = useState(false);
  const { running, write } = useWrite<'saving'>();
  const isSaving = Boolean(running);
  const [isWaiting, setWaiting] = useState(false);

  // Recomputed on each render, so a new amount, method or fee choice shows at once. `fee` is
  // undefined where donors can't cover it, which also hides the checkbox.
  const { fee, content } = getOrder(terminal, parts, options, method?.type);
  const designations = keepStoredAmounts(gift, stored.order.content, content);
  // Summed after `keepStoredAmounts`, so the button names what will be saved. An untouched gift
  // stored as 2585 and 5170 shows the total of 7755 cents, fee included.
  const total = sum(designations.map(({ amount }) => amount.value));
  const amount = formatCurrency(total, currencyOf(terminal), true, true);
  const areComplete = parts.every(isComplete);

  // Reads the gift, then sends the change based on what was read. A failed read is returned as the
  // result, so nothing is written after it.
  async function send(token: string): Promise<ServiceResponse> {
    const { id } = gift;
    const loading = await DonationsService.GetRecurringDonation({ id, token });
    if (loading.ok === false) return loading;
    const latest = loading.body;
    // without its next date, the change could charge the gift twice
    if (!latest?.next_process_at) return handleError({});
    // `isFirst` is handed on to `getFields`, because after an unanswered attempt the gift may
    // already carry the change. A later attempt then has to state the schedule in full, even if it
    // equals the one the form opened with.
    const response = await sendLast({
      scope: ['change', id],
      onWait: () => setWaiting(true),
      send: isFirst =>
        DonationsService.UpdateRecurringDonation({
          id,
          token,
          body: {
            app_key: app.appKey,
            // where donors can't cover the fee, nothing about it changes
            donor_covered_fee:
              fee === undefined ? Boolean(gift.donor_covered_fee) : options.coversFee,
            donor_memo: options.note,
            ...getFields(latest, isFirst),
            designations,
            _embedded: { 'payment-source': method ?? gift._embedded?.['payment-source'] },
          },
        }),
    });
    setWaiting(false);
    // No response from `sendLast` means starting over, with a new read of the gift, since the one
    // above may be outdated by then.
    return response ?? send(token);
  }

  const update = () =>
    write('saving', {
      send,
      explain: response => explainFailure(response, t),
      invalidates: [accountLoads],
      message: t('giftUpdated'),
      onDone: onClose,
    });

  // This return has to stay below all hooks, which React needs to run in the same order on every
  // render. The form's state lives in this component, so entries survive the detour to the
  // selection.
  if (isSelectingMethod)
    return (
      <SelectPaymentMethod
        selectedId={method?.id}
        onCancel={() => setSelectingMethod(false)}
        onSelect={selected => {
          // Only local state changes here. The next render computes the fee for the new method's
          // type, and nothing is saved until the donor confirms the update.
          setMethod(selected);
          setSelectingMethod(false);
        }}
      />
    );
  return (
    <IgnoreDoubleTap>
      <Inert when={isSaving}>
        <SplitGiftRows funds={funds} gifts={parts} onChange={setParts} />
        {areComplete && canSplitFurther(funds, parts.length) && (
          <AddGiftLink
            title={t('buttonTitleAddAnotherFund')}
            onPress={() => setParts(addGift(parts, startSelection(funds)))}
          />
        )}
        <FrequencySelector {...schedule} isEdit onChange={setSchedule} />
        <Section title={t('payment')}>
          <PaymentMethodRow
            {...(method ? describeMethod(method) : { icon: 'card', title: t('selectPayment') })}
            onPress={() => setSelectingMethod(true)}
          />
        </Section>
        <GiftNote note={options.note} onChange={note => setOptions({ ...options, note })} />
        {fee !== undefined && (
          <CoverFeeCheckbox
            fee={fee}
            checked={options.coversFee}
            onChange={coversFee => setOptions({ ...options, coversFee })}
          />
        )}
        {deleteLink}
      </Inert>
      <View style={styles.buttons}>
        <SendingNotice isChecking={isWaiting} />
        <DialogButtons
          color={KitColors.N900}
          confirmTitle={t('buttonTitleUpdateGift', { amount })}
          disabled={!areComplete}
          isLoading={isSaving}
          onCancel={onClose}
          onConfirm={() => void update()}
        />
      </View>
    </IgnoreDoubleTap>
  );
}

/**
 * The cast to `object` is there because React Native's style types don't know `sticky`, which is a
 * web value.
 */
const styles = StyleSheet.create({
  // stays visible at the end of the modal while the form scrolls
  buttons: {
    ...({ position: 'sticky' } as object),
    bottom: 0,
    paddingTop: KitSpacing.m,
    gap: KitSpacing.m,
    backgroundColor: KitColors.N0,
  },
});
