/*
 * Lists the pledges of the signed-in donor to the current organisation. PledgeListScreen loads
 * them through loadPledges, turns their order round and hands each to a PledgeRow, or shows
 * NoPledges if the loaded list is empty. A row works out from the pledge alone whether it is
 * fulfilled and whether its campaign still runs, and opens the details page when pressed.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { dateFormats, dateFormatter, inZone } from '~/kit/dates';
import { KitText, LoadStatus } from '~/kit/KitComponents';
import { useLoad } from '~/kit/loading/useLoad';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { AccountPage } from '../account/AccountPage';
import { AccountRow } from '../account/AccountRow';
import { RowIcon } from '../account/RowIcon';
import { accountLoads } from '../accountLoads';
import { useDonor } from '../hooks/useDonor';
import { useDonorToken } from '../hooks/useDonorToken';
import { useTimeZone } from '../hooks/useTimeZone';
import { formatCurrency } from '../money';
import { buildWebRoutes } from '../Routes';
import type { Pledge } from '../services/donationRecords';
import { loadPledges } from './loadPledges';

/** The donor's pledges, and how much was given towards each. */
export function PledgeListScreen() {
  const { t } = useTranslation('giving');
  const { app } = useShellContext();
  const getToken = useDonorToken();
  const { userId } = useDonor();
  // The organisation and the user are part of the key, so another donor never gets the list of the
  // last one. The loader receives the parts of the key after the first, hence the skipped argument
  // before orgKey. Without a userId loadPledges throws, which makes this a failed load and not an
  // empty list.
  const load = useLoad(
    [accountLoads, 'pledges', app.orgKey, userId],
    async ({ signal }, _, orgKey) =>
      loadPledges({ orgKey, userId, token: await getToken(), signal }),
  );
  // The list is copied first because reverse changes an array in place, and would flip the loaded
  // data again on each render. While nothing is loaded the length is undefined, so the empty
  // message does not flash up.
  return (
    <AccountPage title={t('pageTitlePledges')} heading={t('pageTitlePledges')}>
      <LoadStatus load={load} />
      {load.data?.length === 0 && <NoPledges />}
      <View>
        {[...(load.data ?? [])].reverse().map(pledge => (
          <PledgeRow key={pledge.id} pledge={pledge} />
        ))}
      </View>
    </AccountPage>
  );
}

function NoPledges() {
  const { t } = useTranslation('giving');
  const colors = useSchemeColors();
  return (
    <View style={styles.none}>
      <RowIcon name="pledge" size={36} color={KitColors.N400} />
      <KitText bold color={colors.text}>
        {t('titleNoPledges')}
      </KitText>
      <KitText center style={styles.description}>
        {t('textDescriptionNoPledges')}
      </KitText>
    </View>
  );
}

function PledgeRow({ pledge: { id, amount, gross_given, _embedded } }: { pledge: Pledge }) {
  const { t } = useTranslation('giving');
  const { url } = useShellContext();
  const router = useRouter();
  const timeZone = useTimeZone();
  // Nothing given counts as 0 and keeps the icon pale, even for a pledge of 0. With 10000 pledged,
  // 9999 is still pale and 10000 is dark.
  const given = gross_given?.value ?? 0;
  const { title = '', end_date } = _embedded?.campaign ?? {};
  // Without an argument isAfter compares with the present moment.
  const isRunning = inZone(end_date).isAfter();
  const date = dateFormatter(end_date, dateFormats.longDay, timeZone);
  const amounts = [
    formatCurrency(given, gross_given?.currency ?? 'USD', true, true),
    formatCurrency(amount.value, amount.currency, true, true),
  ];
  // The title is encoded below because a campaign's name may hold characters such as & or #, which
  // would cut the query short.
  const details = buildWebRoutes(url.customPath).pledgeDetails(id);
  return (
    <AccountRow
      ImageComponent={
        <RowIcon
          name="check-circle-fill"
          color={given && given >= amount.value ? KitColors.N600 : KitColors.N150}
        />
      }
      title={amounts.join(' / ')}
      subtitle={[title, isRunning ? t('textCampaignEndsOn', { date }) : t('textCampaignEnded')]
        .filter(Boolean)
        .join(' • ')}
      onPress={() => router.push(`${details}?title=${encodeURIComponent(title)}`)}
      testID="pledge"
    />
  );
}

const styles = StyleSheet.create({
  none: { alignItems: 'center', gap: KitSpacing.s, paddingTop: KitSpacing.xxl },
  description: { maxWidth: 230 },
});
