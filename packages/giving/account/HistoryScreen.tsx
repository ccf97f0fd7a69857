/*
 * Shows a donor's gifts as a list that loads further pages while the donor scrolls. The loading
 * hook pairs each request with the donor's token and hands its state to the screen, which picks
 * between a status, an invitation to give and the list. The same state goes on to the footer, so a
 * failure of a later page appears below the gifts that are already there.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { GATEWAY_TIMEOUT } from '~/kit/constants';
import { useDocumentTitle } from '~/kit/hooks/useDocumentTitle';
import { KitContainer, KitErrorView, KitLoader, KitText, LoadStatus } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { type Pages, usePages } from '~/kit/loading/usePages';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import { accountLoads } from '../accountLoads';
import { useDonor } from '../hooks/useDonor';
import { useDonorToken } from '../hooks/useDonorToken';
import type { Donation } from '../services/donationRecords';
import { AccountPage } from './AccountPage';
import { canShowGift } from './canShow';
import { GiftRow } from './GiftRow';
import { loadGifts } from './loadGifts';
import { MakeGiftRow } from './MakeGiftRow';

/**
 * Sent as the page size and also used to spot the last page, so both uses have to share this one
 * value.
 */
const pageSize = 20;

function useGiftHistory() {
  const { app } = useShellContext();
  const getToken = useDonorToken();
  const { userId } = useDonor();
  // The organisation and the donor are part of the key, so that a change of either loads a history
  // of its own.
  return usePages(
    [accountLoads, 'gift-history', app.orgKey, userId],
    async ({ page, signal }, _, orgKey) => {
      const pages = [['number', page] as const, ['size', pageSize] as const];
      const token = await getToken();
      const { gifts } = await loadGifts({ orgKey, userId, token, pages, signal });
      // A full page means that there may be more: 20 gifts lead to `page + 1`, 7 gifts end the
      // list. With exactly 40 gifts a third, empty page is requested and ends it. The count is
      // taken before `canShowGift` hides records, so a hidden one does not stop the paging early.
      return { items: gifts, next: gifts.length < pageSize ? undefined : page + 1 };
    },
  );
}

/** The page of all gifts that the donor has given, newest first. */
export function HistoryScreen() {
  const { t } = useTranslation('giving');
  const { app } = useShellContext();
  const { isSignedIn } = useDonor();
  const gifts = useGiftHistory();
  useDocumentTitle(app.title, t('pageTitleAccount'));

  // Loaded but empty data gives the row for a first gift, while missing data gives the loader or
  // the error.
  if (!isSignedIn || !gifts.data?.length)
    return (
      <AccountPage heading={t('titleGiftHistory')}>
        {gifts.data ? <MakeGiftRow /> : <LoadStatus load={gifts} />}
      </AccountPage>
    );
  return (
    <KitList
      data={gifts.data.filter(canShowGift)}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <KitContainer size="m" noFlex>
          <GiftRow gift={item} />
        </KitContainer>
      )}
      onEndReached={gifts.onEndReached}
      ListHeaderComponent={
        <KitContainer size="m" noFlex style={styles.heading}>
          <KitText h1 role="heading" aria-level={1}>
            {t('titleGiftHistory')}
          </KitText>
        </KitContainer>
      }
      ListFooterComponent={<ListEnd gifts={gifts} />}
      style={styles.list}
    />
  );
}

/**
 * A failure without an HTTP status, such as the status 0 that `loadGifts` throws for an unknown
 * user, is shown as a gateway timeout.
 */
const ListEnd = ({ gifts }: { gifts: Pages<Donation> }) => (
  <View style={styles.end}>
    {gifts.isLoadingMore && <KitLoader />}
    {gifts.moreFailure && (
      <KitErrorView
        errorCode={gifts.moreFailure.status || GATEWAY_TIMEOUT}
        onRetry={gifts.loadMore}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  list: { flex: 1 },
  heading: { paddingTop: KitSpacing.xxl, paddingBottom: KitSpacing.l },
  end: { minHeight: KitSpacing.xxl, paddingVertical: KitSpacing.xl },
});
