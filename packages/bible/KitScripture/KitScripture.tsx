import { lazy, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitLoader } from '~/kit/KitComponents';

import type { ScriptureProps } from './Scripture';

const Scripture = lazy(() => import('./Scripture'));

/** Passages of the Bible to read, and to select verses from. It loads when it first shows. */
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
