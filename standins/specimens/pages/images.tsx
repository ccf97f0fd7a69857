/*
 * Shows images with overlay texts, at their source size and in boxes of another shape. `template`
 * supplies numbered pictures to the first group, while the other groups share the single
 * `address`. The page holds no state.
 */
import { StyleSheet, View } from 'react-native';

import { ItemAlignment } from '~/kit/constants';
import { ImageIndicator } from '~/kit/images/ImageIndicator';
import { KitImage } from '~/kit/images/KitImage';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { createImageUrl, parseImageUrl } from '~/kit/utilities/images';

import { Specimen } from '../Specimen';

const template = (id: number) => createImageUrl(id);
/**
 * The picture is requested at 160 by 90, the size given to the source samples below, so those need
 * no scaling.
 */
const address = parseImageUrl(template(7), 160, 90);

/**
 * These props are spread last onto `ImageIndicator`, so an entry could also override the radius or
 * the style. The position of an entry picks its picture: 'No texts' gets number 1 and 'Long' gets
 * number 4.
 */
const texts = {
  'No texts': {},
  Centred: { overlayTitle: 'Walking on water', overlaySubtitle: 'Matthew 14' },
  'At the start': {
    overlayTitle: 'Faith',
    textAlignmentHorizontal: ItemAlignment.Start,
    textAlignmentVertical: ItemAlignment.End,
  },
  Long: {
    overlayTitle: 'What the disciples learned while they were waiting for the wind to calm down',
    overlaySubtitle: 'A conversation with the whole family',
  },
};

export default function ImagesPage() {
  return (
    <>
      <Specimen title="Items">
        <View style={styles.grid}>
          {Object.entries(texts).map(([name, overlay], index) => (
            <ImageIndicator
              key={name}
              image={template(index + 1)}
              imageWidth={160}
              imageHeight={90}
              imageRadius={KitRadius.m}
              style={styles.cell}
              {...overlay}
            />
          ))}
        </View>
      </Specimen>
      <Specimen title="At the size of the source">
        <KitImage source={{ uri: address, width: 160, height: 90 }} />
        <KitImage fallback source={{ uri: address, width: 160, height: 90 }} />
      </Specimen>
      <Specimen title="In a box of another shape">
        <View style={styles.grid}>
          {(['cover', 'contain', 'stretch', 'center'] as const).map(resizeMode => (
            <KitImage
              key={resizeMode}
              source={{ uri: address }}
              resizeMode={resizeMode}
              style={styles.box}
            />
          ))}
        </View>
      </Specimen>
    </>
  );
}

/**
 * The square `box` differs from the 16:9 picture, which makes the resize modes distinguishable:
 * 'cover' scales it to 128 by 72 and crops the sides, while 'contain' fits it in at 72 by 40.5.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: KitSpacing.m },
  cell: { width: 160, height: 90 },
  box: { width: 72, height: 72 },
});
