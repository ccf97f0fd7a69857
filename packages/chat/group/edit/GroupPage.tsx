import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Group } from '~/groups/groupRecords';
import { KeyboardAwareScrollView } from '~/kit/forms/KeyboardAwareScrollView';
import { KitNotFound, LoadStatus } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { useGroupOfRoute } from './useGroupOfRoute';

/** A page that changes the group of its address. It shows the form as soon as the group is loaded. */
export function GroupPage({ children }: { children(group: Group): ReactNode }) {
  const load = useGroupOfRoute();
  if (load.data) return children(load.data);
  return (
    <View style={styles.status}>
      {load.status === 'ready' ? <KitNotFound /> : <LoadStatus load={load} />}
    </View>
  );
}

/** The content of a form, as wide as people can read. */
export const FormPage = ({ children }: { children: ReactNode }) => (
  <KeyboardAwareScrollView
    keyboardShouldPersistTaps="handled"
    style={styles.page}
    contentContainerStyle={styles.content}>
    {children}
  </KeyboardAwareScrollView>
);

const styles = StyleSheet.create({
  status: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: KitColors.N0,
  },
  page: { flex: 1, backgroundColor: KitColors.N0 },
  content: {
    width: '100%',
    maxWidth: 800,
    alignSelf: 'center',
    gap: KitSpacing.l,
    padding: KitSpacing.l,
    paddingBottom: KitSpacing.xxxl,
  },
});
