/*
 * Shows a gift with its funds, its payment and the donor's address. The screen takes the id from
 * the route and loads the gift together with the terminal, which knows the names of the funds. The
 * payment and the address have loads of their own, whose ids come from records embedded in the
 * gift, so they follow after it and can be missing without taking away the rest. All the keys
 * begin with the accountLoads that AccountPage invalidates when the donor returns.
 */
import { useTranslation } from 'react-i18next';

import { dateFormats, dateFormatter } from '~/kit/dates';
import { KitBadge, KitListItem, LoadStatus } from '~/kit/KitComponents';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { PeopleService } from '~/service/PeopleService';

import { accountLoads } from '../accountLoads';
import { useDonorToken } from '../hooks/useDonorToken';
import { useTimeZone } from '../hooks/useTimeZone';
import { describeMethod } from '../paymentMethod';
import type { Donation } from '../services/donationRecords';
import { DonationsService } from '../services/DonationsService';
import type { DonationTerminal } from '../services/DonationTerminal';
import { loadTerminal } from '../services/loadTerminal';
import { PaymentsService } from '../services/PaymentsService';
import { AccountPage } from './AccountPage';
import { AccountSection } from './AccountSection';
import { Recipient } from './Recipient';
import { RowIcon } from './RowIcon';
import { useFormatGift } from './useFormatGift';

/**
 * A designation has just the id of its fund, so the gift can't be shown without the terminal. Both
 * are therefore one load, which fails if either request fails.
 */
function useGift(id?: string) {
  const { app } = useShellContext();
  const getToken = useDonorToken();
  return useLoad(
    id && [accountLoads, 'gift', id],
    async ({ signal }, _, giftId) => {
      // The terminal is requested before the token is awaited, so the two requests can overlap.
      const [terminal, gift] = await Promise.all([
        loadTerminal({
          appKey: app.appKey,
          // the names of funds that take no more gifts
          includes: ['unpublished-funds', 'unpublished-campuses'],
          signal,
        }),
        DonationsService.GetDonation({
          id: giftId,
          token: await getToken(),
          includes: ['instrument', 'profile', 'funds'],
          signal,
        }).then(jsonOf),
      ]);
      return { terminal, gift };
    },
    { keepsLast: false },
  );
}

/** "Missions / Wells in Kenya" for a sub-fund, or else the name of the fund. */
function nameFund({ _embedded }: DonationTerminal, fundId: string) {
  // Sub-funds are nested in their parents, so they are searched first, across all the funds.
  const funds = _embedded?.funds ?? [];
  const subFund = funds
    .flatMap(fund => fund._embedded?.['sub-funds'] ?? [])
    .find(({ id }) => id === fundId);
  // A sub-fund without an embedded parent falls through to the search among the top-level funds.
  const parent = subFund?._embedded?.['parent-fund'];
  if (subFund && parent) return `${parent.name} / ${subFund.name}`;
  // An id that the terminal doesn't know gives "-", so the amount is still shown.
  return funds.find(({ id }) => id === fundId)?.name ?? '-';
}

/** Everything about one gift. */
export function GiftDetailsScreen() {
  const { t } = useTranslation('giving');
  const { id } = useRouter<{ id: string }>().params;
  const load = useGift(id);
  const formatGift = useFormatGift();
  return (
    <AccountPage title={t('giftDetails')}>
      <LoadStatus load={load} />
      {load.data && (
        <>
          <Recipient />
          <AccountSection title={t('giftDesignation')}>
            {load.data.gift.designations?.map(({ amount, fund }, index) => (
              <KitListItem
                key={index}
                title={formatGift(amount)}
                subtitle={nameFund(load.data.terminal, fund)}
              />
            ))}
          </AccountSection>
          <GiftDetails gift={load.data.gift} />
          <DonorAddress profileId={load.data.gift._embedded?.profile?.id} />
        </>
      )}
    </AccountPage>
  );
}

/** The texts for gifts that were not paid with a card or a bank account. */
const otherTypes = {
  Check: 'instrumentTypeCheck',
  Cash: 'instrumentTypeCash',
  'Cash equivalent': 'instrumentTypeCashEquivalent',
  DAF: 'instrumentTypeDaf',
  QCD: 'instrumentTypeQcd',
  'In kind': 'instrumentTypeInKind',
  Other: 'instrumentTypeOther',
  'Other Non-Trad': 'instrumentTypeOtherNonTrad',
} as const;

/**
 * Looks at own keys, so an inherited name such as "toString" doesn't count. A missing type becomes
 * an empty text, which is no key, and the gift is then shown like one paid with a card or a bank
 * account.
 */
const isOtherType = (type = ''): type is keyof typeof otherTypes => Object.hasOwn(otherTypes, type);

/**
 * The type decides the whole layout. A "Check" shows its day, the kind of payment and the check's
 * number if there is one. A type outside the table shows day and time, the card or account, and a
 * receipt id, with "-" if that is missing.
 */
function GiftDetails({ gift }: { gift: Donation }) {
  const { t } = useTranslation('giving');
  const timeZone = useTimeZone();
  const { auth_date, status, instrument_type: type, instrument_description, memo } = gift;
  const isOther = isOtherType(type);
  const format = isOther ? dateFormats.shortDay : dateFormats.shortDayAndTime;
  return (
    <AccountSection title={t('giftDetails')}>
      <KitListItem
        title={dateFormatter(auth_date, format, timeZone)}
        subtitle={t(isOther ? 'date' : 'dateTime')}
        // otherwise the page would read like the receipt of a paid gift
        rightElement={status === 'failed' && <KitBadge color="red" text={status} />}
      />
      {isOther ? (
        <>
          <KitListItem
            ImageComponent={<RowIcon name="give" />}
            title={t(otherTypes[type])}
            subtitle={t('paymentMethod')}
          />
          {type === 'Check' && gift.check_number && (
            <KitListItem title={gift.check_number} subtitle={t('checkNumber')} />
          )}
        </>
      ) : (
        <>
          <PaymentRow gift={gift} />
          <KitListItem title={`${gift.short_id ?? '-'}`} subtitle={t('receiptId')} />
        </>
      )}
      {instrument_description ? (
        <KitListItem
          capitalizeTitles={false}
          title={instrument_description}
          subtitle={t('description')}
        />
      ) : null}
      {memo ? <KitListItem capitalizeTitles={false} title={memo} subtitle={t('memo')} /> : null}
    </AccountSection>
  );
}

/**
 * Joins two sources: the gift's own record has the type and the last digits, and the saved method
 * adds the expiry. The row doesn't wait for the second one, and if that can't be loaded it simply
 * has no expiry.
 */
function PaymentRow({ gift: { _embedded } }: { gift: Donation }) {
  const getToken = useDonorToken();
  const { instrument, profile } = _embedded ?? {};
  /** Only the saved card has the expiry. Donors can delete it. */
  const saved = useLoad(
    instrument && [accountLoads, 'method-of-gift', instrument.id],
    async ({ signal }, _, id) =>
      jsonOf(
        await PaymentsService.GetInstrument({
          id,
          token: await getToken(),
          includes: ['end-user'],
          signal,
        }),
      ),
  );
  // This has to stay below the hooks, which must run in the same order on each render.
  if (!instrument) return null;
  // describeMethod expects a saved method, so one is put together from the gift's record. The
  // expiry is left out for ACH, even if the load has brought one.
  const { icon, ...texts } = describeMethod({
    id: instrument.id,
    type: instrument.type,
    last_four: instrument.last_four ?? '',
    created_at: '',
    exp: instrument.type === 'ACH' ? undefined : saved.data?.exp,
    _embedded: { 'end-user': profile },
  });
  return <KitListItem {...texts} ImageComponent={<RowIcon name={icon} size={24} />} />;
}

/**
 * The section is absent, heading included, until an address has arrived, and stays absent if there
 * is none.
 */
function DonorAddress({ profileId }: { profileId?: string }) {
  const { t } = useTranslation('giving');
  const { app, user } = useShellContext();
  const getToken = useDonorToken();
  const profile = useLoad(
    profileId && [accountLoads, 'address-of-gift', profileId],
    async ({ signal }, _, id) => {
      // A list of one filter or none: without an email the filter is left out instead of being
      // sent without a value.
      const email = user?.email ? [['email', user.email] as const] : [];
      const query = { id, token: await getToken(), includes: ['address'], signal };
      return jsonOf(
        await PeopleService.GetProfile({
          ...query,
          filters: [['org_key', app.orgKey], ...email],
        }),
      );
    },
  );
  const address = profile.data?._embedded?.address;
  if (!address) return null;
  const { street, street2, city, state, postal_code } = address;
  // Missing parts are dropped before joining, so a lone street gets no trailing comma. If both
  // lines are missing the title is empty, and the row is skipped below like one without a city.
  const rows = [
    { title: [street, street2].filter(Boolean).join(', '), subtitle: t('address') },
    { title: city, subtitle: t('city') },
    { title: state, subtitle: t('state') },
    { title: postal_code, subtitle: t('postalCode') },
  ];
  return (
    <AccountSection title={t('donorDetails')}>
      {rows.map(row => (row.title ? <KitListItem key={row.subtitle} {...row} /> : null))}
    </AccountSection>
  );
}
