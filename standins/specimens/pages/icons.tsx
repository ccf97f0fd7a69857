/*
 * Shows the icons named in `IconList` in a wrapping grid, followed by a few drawn larger. An icon
 * added to that list appears without a change here.
 */
import { StyleSheet, View } from 'react-native';

import { KitIcon } from '~/kit/icons/KitIcon';
import { IconList } from '~/kit/icons/KitIconTable';
import { KitText } from '~/kit/text/KitText';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { Specimen } from '../Specimen';

export default function IconsPage() {
  // The grid icons take the text colour of the current scheme, so they follow a change of scheme.
  const colors = useSchemeColors();
  return (
    <Specimen title="Icons">
      <View style={styles.grid}>
        {IconList.map(name => (
          <View key={name} style={styles.item}>
            <KitIcon name={name} color={colors.text} size={28} />
            <KitText fontSize={10} lineHeight={12} center>
              {name}
            </KitText>
          </View>
        ))}
      </View>
      <KitIcon name="quenterra-logo" color={colors.text} size={140} />
      <KitIcon name="quenterra-logo" color={colors.text} width={122} height={11} />
      <KitIcon name="checkin-logo" size={96} />
      <KitIcon name="prayer" color={colors.text} size={140} />
    </Specimen>
  );
}

/**
 * Fixed cells keep the columns aligned. An icon of 28 and three lines of 12 take 64 of the 70, so
 * a name may wrap twice.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  item: { width: 80, height: 70, alignItems: 'center' },
});
