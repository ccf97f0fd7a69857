/*
 * Shows KitLoader in several sizes and colours, and with its animation switched on and off. The
 * first two specimens are fixed. In the third, a press on the text flips one flag shared by three
 * loaders, so the default, hidesWhenStopped={false} and delay={1000} react to the same change side
 * by side.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitLoader } from '~/kit/loader/KitLoader';
import { KitText } from '~/kit/text/KitText';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { Specimen } from '../Specimen';

export default function LoaderPage() {
  // Starts as true, so the text first reads 'Stop': it names what the next press does.
  const [animating, setAnimating] = useState(true);
  return (
    <>
      <Specimen title="Sizes">
        <View style={styles.row}>
          <KitLoader />
          <KitLoader small />
          <KitLoader size={96} color={KitColors.brand} />
        </View>
      </Specimen>
      <Specimen title="Colours">
        <View style={[styles.row, styles.background]}>
          <KitLoader black />
          <KitLoader white />
          <KitLoader gray />
        </View>
      </Specimen>
      <Specimen title="Press to stop and start">
        <KitText onPress={() => setAnimating(!animating)}>{animating ? 'Stop' : 'Start'}</KitText>
        <View style={styles.row}>
          <KitLoader animating={animating} />
          <KitLoader animating={animating} hidesWhenStopped={false} />
          <KitLoader animating={animating} delay={1000} />
        </View>
      </Specimen>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.xl },
  background: { backgroundColor: KitColors.N200, padding: KitSpacing.l },
});
