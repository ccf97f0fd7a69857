import { Suspense } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitLoader } from '~/kit/KitComponents';
import { loadOnUse } from '~/kit/loadOnUse';

import type { ScriptureProps } from './Scripture';
import { usePassages } from './usePassages';

const Scripture = loadOnUse(() => import('./Scripture'));

/** Shows passages of the Bible, in which users can select verses. Its code loads on first use. */
export function KitScripture(props: ScriptureProps) {
  const { osis = '', version, disableLayoutAnimation } = props;
  usePassages(osis, version, !disableLayoutAnimation); // the text comes while the scripts still load
  return (
    <Suspense
      fallback={
        <View style={[styles.loading, props.style]}>
          <KitLoader />
        </View>
      }>
      <Scripture {...props} />
    </Suspense>
  );
}

const styles = StyleSheet.create({ loading: { alignItems: 'center', justifyContent: 'center' } });
