/*
 * Lets a donor change the parts and the schedule of a gift before confirming it. All edits go into
 * one local state, which is split into parts and schedule for the two editors and joined again on
 * each change. The caller gets the result only through `onUpdate`, and the button for it stays
 * disabled until each part is complete.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { DialogButtons } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors } from '~/kit/tokens';

import { canSplitFurther, type FundLists, startSelection } from '../funds';
import type { Gift } from '../giftAddress';
import { useDonor } from '../hooks/useDonor';
import { useGivingMode } from '../hooks/useGivingMode';
import { addGift, isComplete } from '../SplitGift';
import { AddGiftLink } from './AddGiftLink';
import { FrequencySelector, type Schedule } from './FrequencySelector';
import { SplitGiftRows } from './SplitGiftRows';

interface AdjustConfirmingGiftModalProps {
  gift: Gift;
  funds: FundLists;
  /** Opens with another, empty part of the gift. */
  isAddingAnotherGift: boolean;
  onUpdate(gift: Gift): void;
  onCancel(): void;
}

/** Edits a copy of the gift. Nothing changes before "Update". */
export function AdjustConfirmingGiftModal({
  gift,
  funds,
  isAddingAnotherGift,
  onUpdate,
  onCancel,
}: AdjustConfirmingGiftModalProps) {
  const { t } = useTranslation('giving');
  const { dispatchEvent } = useShellContext();
  const { isSignedIn } = useDonor();
  const { isKiosk } = useGivingMode();
  const addPart = (to: Gift) => ({ ...to, gifts: addGift(to.gifts, startSelection(funds)) });
  // The gift is read on mount only, so a later change of the prop does not overwrite what the
  // donor has edited.
  const [edited, setEdited] = useState(() => (isAddingAnotherGift ? addPart(gift) : gift));
  const { gifts, ...schedule } = edited;
  const areComplete = gifts.every(isComplete);

  // Guests can only give once. For any other frequency they see a message, and since the state is
  // left alone, the selector keeps its former value.
  function changeSchedule(changed: Schedule) {
    if (isSignedIn || changed.frequency === 'once') return setEdited({ gifts, ...changed });
    dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: t('errorRecurringNeedsAccount') });
  }

  // The limit of 100,000,000 cents is 1,000,000 dollars. Another part can be added only once the
  // present ones are complete and the funds allow it. In a kiosk the schedule cannot be edited and
  // passes through unchanged.
  return (
    <>
      <SplitGiftRows
        funds={funds}
        gifts={gifts}
        onChange={changed => setEdited({ ...edited, gifts: changed })}
        limit={{ cents: 100_000_000, message: t('errorTotalMustNotExceedMillion') }}
      />
      {areComplete && canSplitFurther(funds, gifts.length) && (
        <AddGiftLink onPress={() => setEdited(addPart(edited))} />
      )}
      {!isKiosk && <FrequencySelector {...schedule} onChange={changeSchedule} />}
      <DialogButtons
        color={KitColors.N900}
        onCancel={onCancel}
        onConfirm={() => onUpdate(edited)}
        disabled={!areComplete}
        testID="continue-button"
      />
    </>
  );
}
