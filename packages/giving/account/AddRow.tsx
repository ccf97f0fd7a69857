import { StyleSheet, View } from 'react-native';

import { KitIcon } from '~/kit/KitComponents';
import { KitColors, KitRadius } from '~/kit/tokens';

import { AccountRow } from './AccountRow';

interface AddRowProps {
  title: string;
  subtitle?: string;
  onPress(): void;
}

/** A row that adds something, such as a gift. */
export const AddRow = (props: AddRowProps) => (
  <AccountRow
    {...props}
    ImageComponent={
      <View aria-hidden style={styles.box}>
        <KitIcon name="add-s" size={12} color={KitColors.N0} />
      </View>
    }
  />
);

const styles = StyleSheet.create({
  box: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.m,
    backgroundColor: KitColors.N900,
  },
});
