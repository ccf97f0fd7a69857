import { Suspense } from 'react';
import { StyleSheet, View } from 'react-native';

import { loadRenderer } from '~/kit/html/RenderHtml';
import { KitLoader } from '~/kit/KitComponents';
import { loadOnUse } from '~/kit/loadOnUse';

import type { ScriptureProps } from './Scripture';
import { usePassages } from './usePassages';

const loadScripture = () => import('./Scripture');

const Scripture = loadOnUse(loadScripture);

/**
 * Begins to load all scripts that a passage needs. Otherwise some load only once the text is there. After
 * a failure they load on first use.
 */
export function preloadScripture() {
  for (const load of [loadScripture, loadRenderer]) load().catch(() => {});
}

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
