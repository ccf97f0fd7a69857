import { Suspense } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitLoader } from '~/kit/KitComponents';
import { loadOnUse } from '~/kit/loadOnUse';

import type { ScriptureProps } from './Scripture';

const Scripture = loadOnUse(() => import('./Scripture'));

/** Shows passages of the Bible, in which users can select verses. Its code loads on first use. */
export const KitScripture = (props: ScriptureProps) => (
  <Suspense
    fallback={
      <View style={[styles.loading, props.style]}>
        <KitLoader />
      </View>
    }>
    <Scripture {...props} />
  </Suspense>
);

const styles = StyleSheet.create({ loading: { alignItems: 'center', justifyContent: 'center' } });
