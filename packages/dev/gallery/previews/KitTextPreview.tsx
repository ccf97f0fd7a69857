/*
 * Shows the text component in groups with thin lines between them: presets, colours, size,
 * weights, margin, serif and another font family. Most samples name the prop that they show, so a
 * wrong look can be traced to its prop at once. The samples in the other family are named after
 * the fonts they should appear in.
 */
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { ThemeContextWrapper, useThemeContext } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { unsetNumber } from '../samples';

const propList: PropsList = [
  { name: 'h1', default: 'false', description: 'Title of a page.' },
  { name: 'h2', default: 'false', description: 'Title of a section.' },
  { name: 'body1', default: 'false', description: 'Body text.' },
  { name: 'subtitle', default: 'false', description: 'A line under a title.' },
  { name: 'black', default: 'false', description: 'Nearly black, in both schemes.' },
  { name: 'white', default: 'false', description: 'White, in both schemes.' },
  { name: 'gray', default: 'false', description: 'Grey, in both schemes.' },
  { name: 'blue', default: 'false', description: 'Use the prop brandColor instead.' },
  { name: 'color', default: '#222222', description: 'Any other colour.' },
  { name: 'fontSize', default: '16', description: 'Size in points.' },
  { name: 'semiBold', default: 'false', description: 'Weight 600.' },
  { name: 'bold', default: 'false', description: 'Weight 700.' },
  { name: 'extraBold', default: 'false', description: 'Weight 800.' },
  { name: 'fontWeight', default: '400', description: 'Any other weight. Ignored on Android.' },
  { name: 'margin', default: unsetNumber, description: 'Margin on all sides.' },
  { name: 'marginVertical', default: unsetNumber, description: 'Margin above and below.' },
  { name: 'marginHorizontal', default: unsetNumber, description: 'Margin on the left and right.' },
];

/**
 * useThemeContext is called inside the JSX but still runs on each render of this component, as a
 * hook must; do not move it into a condition or a callback. It reads the theme from outside the
 * wrapper, which passes it on unchanged and replaces just the font family for the samples inside.
 * By the table, Android ignores `fontWeight`, so the sample with 900 need not look heavier there.
 */
export const KitTextPreview = () => (
  <Preview propList={propList}>
    <View>
      <KitText h1>h1</KitText>
      <KitText h2>h2</KitText>
      <KitText body1>body1</KitText>
      <KitText subtitle>subtitle</KitText>
      <Divider />
      <KitText gray>gray</KitText>
      <KitText color="red">color red</KitText>
      <KitText black style={styles.onWhite}>
        black
      </KitText>
      <Divider />
      <KitText h1>h1</KitText>
      <KitText fontSize={10}>fontSize 10</KitText>
      <Divider />
      <KitText>no weight</KitText>
      <KitText semiBold>semiBold</KitText>
      <KitText bold>bold</KitText>
      <KitText extraBold>extraBold</KitText>
      <KitText fontWeight="900">fontWeight 900</KitText>
      <Divider />
      <KitText marginLeft={30}>marginLeft 30</KitText>
      <Divider />
      <KitText serif>serif</KitText>
      <Divider />
      <ThemeContextWrapper theme={useThemeContext().theme} fontFamily="Proxima Nova">
        <KitText>ProximaNova-Regular</KitText>
        <KitText semiBold>ProximaNova-Semibold</KitText>
        <KitText bold>ProximaNova-Bold</KitText>
        <KitText extraBold>ProximaNova-Extrabld</KitText>
        <KitText extraBold>ProximaNova-Extrabld</KitText>
      </ThemeContextWrapper>
    </View>
  </Preview>
);

/**
 * This constant and `styles` stand below the component that uses them. That works because they are
 * read when it renders, after the whole module has run.
 */
const Divider = () => <View style={styles.divider} />;

/**
 * Black text stays nearly black in both schemes, so its sample brings a background of its own;
 * flex-start shrinks that background to the width of the text. A divider takes 12 + 1 + 12 = 25
 * points of height.
 */
const styles = StyleSheet.create({
  onWhite: { alignSelf: 'flex-start', backgroundColor: KitColors.N0 },
  divider: { width: 40, height: 1, marginVertical: 12, backgroundColor: KitColors.N200 },
});
