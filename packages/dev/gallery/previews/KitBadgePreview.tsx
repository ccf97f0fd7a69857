/*
 * Shows the badge first with its defaults, then in seven colours at three sizes each, and last
 * with an upper-case label.
 */
import { StyleSheet, View } from 'react-native';

import { KitBadge } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { Examples, Preview, Title } from '../PageParts';
import type { PropsList } from '../PropsTable';

const propList: PropsList = [
  { name: 'text', default: 'N/A', description: 'The label.' },
  {
    name: 'color',
    default: 'default',
    description: '"default", "blue", "red", "green", "yellow", "dark", "white" or "live".',
  },
  { name: 'size', default: 'm', description: '"xs", "s", "m" or "l".' },
  { name: 'style', default: 'N/A', description: 'Added to the pill.' },
  {
    name: 'textStyle',
    default: 'N/A',
    description: 'Changes the textTransform and the fontWeight of the label.',
  },
];

/**
 * `undefined` stands for a badge without a colour, which then falls back to its own default. `as
 * const` keeps the other entries as literal types instead of widening them to string.
 */
const colors = [undefined, 'blue', 'red', 'green', 'yellow', 'dark', 'white'] as const;

/**
 * Seven colours at three sizes make 21 badges under Variations. Where the colour is undefined, the
 * fallbacks supply 'default' as the key and 'Default' as the label, while the badge itself still
 * receives undefined.
 */
export const KitBadgePreview = () => (
  <Preview propList={propList}>
    <Title>Default</Title>
    <Examples>
      <KitBadge text="Badge" />
    </Examples>
    <Title>Variations</Title>
    {colors.map(color => (
      <View key={color ?? 'default'} style={color === 'white' && styles.tinted}>
        <Examples>
          {(['s', 'm', 'l'] as const).map(size => (
            <KitBadge key={size} text={color ?? 'Default'} color={color} size={size} />
          ))}
        </Examples>
      </View>
    ))}
    <Title>Uppercase</Title>
    <Examples>
      <KitBadge text="Badge" textStyle={{ textTransform: 'uppercase' }} />
    </Examples>
  </Preview>
);

/**
 * Just the group of white badges gets this background, to stand out from; for the others the style
 * is false, which React Native ignores.
 */
const styles = StyleSheet.create({
  tinted: {
    padding: KitSpacing.m,
    borderRadius: KitRadius.m,
    backgroundColor: KitColors.S100,
  },
});
