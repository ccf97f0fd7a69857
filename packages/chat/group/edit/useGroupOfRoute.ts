import { getFullChannelUrl } from '../../channelText';
import { useRouteParams } from '../../navigation/useRouteParams';
import { useGroup } from '../useGroup';

/** The group of the channel that the address names. */
export function useGroupOfRoute() {
  const { channelId } = useRouteParams<{ channelId: string }>();
  return useGroup({ channelId: channelId && getFullChannelUrl(channelId) });
}
