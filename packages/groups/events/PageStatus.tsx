import { StyleSheet, View } from 'react-native';

import { KitNotFound, LoadStatus } from '~/kit/KitComponents';
import type { Load } from '~/kit/loading/useShownLoad';
import { KitColors } from '~/kit/tokens';
import { isMissing } from '~/kit/utilities/failures';

/** Shown instead of a page without data: it is loading, has failed, or there is nothing for this user. */
export const PageStatus = ({ load }: { load: Load<unknown> }) => (
  <View style={styles.page}>
    {load.status === 'ready' || isMissing(load.failure) ? (
      <KitNotFound />
    ) : (
      <LoadStatus load={load} />
    )}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: KitColors.N0 },
});
