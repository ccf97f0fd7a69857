/*
 * Puts the three parts of the donor's account on one page. The page itself decides how a scheduled
 * gift is worded and where the donor comes back to from the payment methods, and leaves the rest
 * to those sections. The latest gifts are loaded here, apart from the others, so their loading or
 * failure shows in their own section.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { dateFormats, dateFormatter } from '~/kit/dates';
import { IconBox, KitLink, KitListItem } from '~/kit/KitComponents';
import { useLoad } from '~/kit/loading/useLoad';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { accountLoads } from '../accountLoads';
import { describeRule, useFrequencies } from '../frequencies';
import { useDonor } from '../hooks/useDonor';
import { useDonorToken } from '../hooks/useDonorToken';
import { useTimeZone } from '../hooks/useTimeZone';
import { SavedMethods } from '../methods/SavedMethods';
import { formatCurrency } from '../money';
import { buildWebRoutes } from '../Routes';
import { ScheduledGifts } from '../scheduled/ScheduledGifts';
import { AccountPage } from './AccountPage';
import { AccountSection } from './AccountSection';
import { canShowGift } from './canShow';
import { GiftRow } from './GiftRow';
import { loadGifts } from './loadGifts';
import { SectionStatus } from './SectionStatus';

/** The donor's account: scheduled gifts, the latest gifts, and saved cards and bank accounts. */
export function GivingScreen() {
  const { t } = useTranslation('giving');
  const { url } = useShellContext();
  const frequencies = useFrequencies();
  const timeZone = useTimeZone();
  // The callback below words a scheduled gift: amount and frequency in the title, fund and next
  // date under it. A missing fund is dropped together with its separator.
  return (
    <AccountPage title={t('pageTitleAccount')}>
      <AccountSection title={t('scheduledGifts')}>
        <ScheduledGifts
          describe={({ amount, currency, recurrence_rule, next_process_at, _embedded }) => ({
            title: [
              formatCurrency(amount, currency, true, true),
              describeRule(frequencies, recurrence_rule),
            ].join(' • '),
            subtitle: [
              _embedded?.fund?.name,
              dateFormatter(next_process_at, dateFormats.shortDay, timeZone),
            ]
              .filter(Boolean)
              .join(' • '),
          })}
        />
      </AccountSection>
      <AccountSection title={t('titleGiftHistory')}>
        <LatestGifts />
      </AccountSection>
      <AccountSection title={t('paymentMethods')}>
        <SavedMethods returnPath={buildWebRoutes(url.customPath).accountGiving} />
      </AccountSection>
    </AccountPage>
  );
}

/**
 * Both the number of rows and the threshold for the link to the full history, so the two can't
 * drift apart.
 */
const shownGifts = 2;

/**
 * Goes through three states: the status while there is no data, a single row if no gift can be
 * shown, and otherwise the first gifts with a link if there are more.
 */
function LatestGifts() {
  const { t } = useTranslation('giving');
  const { app, url } = useShellContext();
  const getToken = useDonorToken();
  const { userId } = useDonor();
  const router = useRouter();
  const colors = useSchemeColors();
  // The user belongs in the key although the loader reads it from the component: another donor
  // must get a load of their own.
  const history = useLoad(
    [accountLoads, 'latest-gifts', app.orgKey, userId],
    async ({ signal }, _, orgKey) => loadGifts({ orgKey, userId, token: await getToken(), signal }),
  );

  if (!history.data) return <SectionStatus load={history} />;
  // The total comes with the answer and isn't reduced by the filter below. With a total of 5 the
  // link appears and names 5; with 2 there is no link.
  const { total: count } = history.data;
  // Filters before the list is cut, so an incomplete record doesn't use up a place: if the first
  // of three can't be shown, the other two are.
  const gifts = history.data.gifts.filter(canShowGift);
  if (!gifts.length)
    return (
      <KitListItem
        ImageComponent={<IconBox name="calendar" />}
        title={t('noGiftHistory')}
        titleColor={colors.textSecondary}
      />
    );
  return (
    <>
      {gifts.slice(0, shownGifts).map(gift => (
        <GiftRow key={gift.id} isShort gift={gift} />
      ))}
      {count > shownGifts && (
        <KitLink
          semiBold
          center
          color={colors.text}
          underline="hover"
          onPress={() => router.push(buildWebRoutes(url.customPath).giftHistory)}
          style={styles.link}>
          {t('viewAllGiftHistory', { count })}
        </KitLink>
      )}
    </>
  );
}

const styles = StyleSheet.create({ link: { padding: KitSpacing.l } });
