import { StyleSheet, View } from 'react-native';

import { LoadStatus } from '~/kit/KitComponents';
import { invalidate } from '~/kit/loading/invalidate';
import type { Load } from '~/kit/loading/useShownLoad';
import { KitSpacing } from '~/kit/tokens';

import { accountLoads } from '../accountLoads';

/** The loader or the error of one section of the account. A retry loads all sections again. */
export const SectionStatus = ({ load }: { load: Load<unknown> }) =>
  load.status !== 'ready' && (
    <View style={styles.status}>
      <LoadStatus load={{ ...load, reload: () => invalidate(accountLoads) }} />
    </View>
  );

const styles = StyleSheet.create({ status: { paddingVertical: KitSpacing.xl } });
