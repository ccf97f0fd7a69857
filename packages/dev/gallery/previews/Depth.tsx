/*
 * Shows one labelled tile of 100 by 100 points for each shadow level, from none to the deepest, so
 * that they can be compared.
 */
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';

import { Content, Examples, Spacer } from '../PageParts';

const levels = ['none', 's', 'm', 'l', 'xl', 'xxl'] as const;

/**
 * The check on 'none' skips the lookup in KitShadow and leaves that tile with its base style. The
 * tile for 'm' gets the base style and then KitShadow.m.
 */
export const Depth = () => (
  <Content>
    <Examples style={{ gap: KitSpacing.m }}>
      {levels.map(level => (
        <View key={level} style={[styles.tile, level !== 'none' && KitShadow[level]]}>
          <KitText black>{level}</KitText>
        </View>
      ))}
    </Examples>
    <Spacer />
  </Content>
);

const styles = StyleSheet.create({
  tile: {
    width: 100,
    height: 100,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.m,
    backgroundColor: KitColors.N25,
  },
});
