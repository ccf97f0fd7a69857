/*
 * Loads the group whose channel a manager has opened and passes it to the caller's render
 * function. The url of the channel that ManagerPage hands over becomes the id for the load, so the
 * check for managers comes before the group is asked for.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Group } from '~/groups/groupRecords';
import { useGroup } from '~/groups/useGroup';
import { KitNotFound, LoadStatus } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { ManagerPage } from './ManagerPage';

interface GroupPageProps {
  children(group: Group): ReactNode;
}

/** A page that changes the group of its address. It shows the form as soon as the group is loaded. */
export const GroupPage = (props: GroupPageProps) => (
  <ManagerPage>{({ url }) => <LoadedGroup {...props} channelId={url} />}</ManagerPage>
);

function LoadedGroup({ channelId, children }: GroupPageProps & { channelId: string }) {
  const load = useGroup({ channelId });
  if (load.data) return children(load.data);
  // A load that is ready but has no data found no group.
  return (
    <View style={styles.status}>
      {load.status === 'ready' ? <KitNotFound /> : <LoadStatus load={load} />}
    </View>
  );
}

const styles = StyleSheet.create({
  status: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: KitColors.N0,
  },
});
