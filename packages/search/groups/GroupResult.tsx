import { Provider } from 'react-redux';

import chatStore from '~/chatCore/store/chatStore';
import { GroupDetailScreen } from '~/groups/detail/GroupDetailScreen';

interface GroupResultProps {
  id: string;
  invite_id?: string;
}

/** The page of a group, outside the root "Groups". */
const GroupResult = (params: GroupResultProps) => (
  <Provider store={chatStore}>
    <GroupDetailScreen staticParams={params} />
  </Provider>
);

export default GroupResult;
