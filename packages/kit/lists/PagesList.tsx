import type { ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitButton } from '../buttons/KitButton';
import { FooterLoader } from '../loader/FooterLoader';
import { LoadStatus } from '../loading/LoadStatus';
import type { Pages } from '../loading/usePages';
import { KitSpacing } from '../tokens';
import { KitList, type KitListProps } from './KitList';

interface PagesListProps<Item> extends Omit<KitListProps<Item>, 'data' | 'onEndReached'> {
  /** The items, from `usePages`. */
  list: Pages<Item>;
  /** Shown when there are no items. */
  empty: ReactElement | null;
}

/**
 * The items of `usePages` as a list that loads its next page when the user comes close to the end.
 * Instead of the items it shows a loader, or an error with a button to retry. A header stays.
 */
export function PagesList<Item>({ list, empty, ...props }: PagesListProps<Item>) {
  const { t } = useTranslation('error');
  const isReady = list.status === 'ready';
  const status = !isReady ? (
    <View style={styles.status}>
      <LoadStatus load={list} />
    </View>
  ) : list.data.length === 0 && !list.hasMore ? (
    empty
  ) : undefined;
  if (status && !props.ListHeaderComponent) return status;
  return (
    <KitList
      key={props.numColumns} // React Native can't change the columns of a list
      keyExtractor={(_, index) => `${index}`}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      {...props}
      data={isReady ? list.data : []}
      ListEmptyComponent={status ?? undefined}
      onEndReached={isReady ? list.onEndReached : undefined}
      ListFooterComponent={
        list.moreFailure ? (
          <KitButton secondary small title={t('retryButton')} onPress={list.loadMore} />
        ) : (
          <FooterLoader show={list.hasMore} marginBottom={KitSpacing.xl} />
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  status: { flex: 1, justifyContent: 'center', padding: KitSpacing.l },
});
