import { StyleSheet, View } from 'react-native';

import { KitNotFound, LoadStatus } from '~/kit/KitComponents';
import type { Load } from '~/kit/loading/useShownLoad';
import { KitColors } from '~/kit/tokens';

const refusals: unknown[] = [403, 404];

/** Shown instead of a page without data: it is loading, has failed, or there is nothing for this user. */
export function PageStatus({ load }: { load: Load<unknown> }) {
  const isMissing = load.status === 'ready' || refusals.includes(load.failure?.status);
  return (
    <View style={styles.page}>{isMissing ? <KitNotFound /> : <LoadStatus load={load} />}</View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: KitColors.N0 },
});
