/*
 * Shows a scheduled gift's amount, frequency, fund and next date, and deletes the gift when the
 * donor confirms. The deletion goes through `useWrite`, whose `running` state puts the buttons in
 * their loading state. When it is done, the parent is told first and then the router leaves for
 * the main giving page.
 */
import { useTranslation } from 'react-i18next';

import { useWrite } from '~/auth/useWrite';
import { dateFormats, dateFormatter } from '~/kit/dates';
import { DialogButtons, IconBox, KitListItem, KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { isGone } from '~/service/ServiceResponse';

import { accountLoads } from '../accountLoads';
import { explainFailure } from '../explainFailure';
import { describeRule, useFrequencies } from '../frequencies';
import { useTimeZone } from '../hooks/useTimeZone';
import { formatCurrency } from '../money';
import { buildWebRoutes } from '../Routes';
import type { RecurringDonation } from '../services/donationRecords';
import { DonationsService } from '../services/DonationsService';

interface DeleteGiftModalProps {
  gift: RecurringDonation;
  onCancel(): void;
  onDeleted(): void;
}

/** Asks whether to delete a scheduled gift, and deletes it. */
export function DeleteGiftModal({ gift, onCancel, onDeleted }: DeleteGiftModalProps) {
  const { t } = useTranslation('giving');
  const { url } = useShellContext();
  const router = useRouter();
  const frequencies = useFrequencies();
  const timeZone = useTimeZone();
  const { running, write } = useWrite<'deleting'>();

  const amount = formatCurrency(gift.amount, gift.currency, true, true);
  const frequency = describeRule(frequencies, gift.recurrence_rule);
  // The date is formatted in the zone from `useTimeZone`, as on the page that lists the gifts, so
  // both name the same day.
  const date = dateFormatter(gift.next_process_at, dateFormats.shortDay, timeZone);

  const deleteGift = () =>
    write('deleting', {
      // `isGone` judges the answer to this request, because success here means that the gift no
      // longer exists. The load key in `invalidates` is the one the list of scheduled gifts starts
      // with.
      send: token => DonationsService.DeleteRecurringDonation({ id: gift.id, token }),
      isDone: isGone,
      explain: response => explainFailure(response, t),
      invalidates: [accountLoads],
      message: t('giftDeleted'),
      // The order matters: `onDeleted` lets the parent close its dialog before the route changes
      // underneath it.
      onDone() {
        onDeleted();
        router.push(buildWebRoutes(url.customPath).main);
      },
    });

  return (
    <>
      <KitText>{t('areYouSureYouWantToDeleteThisGift')}</KitText>
      <KitListItem
        topBorder
        ImageComponent={<IconBox name={gift.last_processed_at ? 'repeat' : 'calendar'} />}
        title={`${amount} • ${frequency}`}
        subtitle={[gift._embedded?.fund?.name, date].filter(Boolean).join(' • ')}
      />
      <DialogButtons
        red
        cancelTitle={t('buttonTitleNoCancel')}
        confirmTitle={t('buttonTitleYesDelete')}
        isLoading={Boolean(running)}
        onCancel={onCancel}
        onConfirm={() => void deleteGift()}
      />
    </>
  );
}
