import type { GroupMessage } from '~/chatClient/GroupChannel';
import { MessageType } from '~/chatCore/messagingEnums';

/** How titles name a message that is not just a text: "prayer request" or "photo". */
export const kindOf = ({ customType }: Pick<GroupMessage, 'customType'>) =>
  customType === MessageType.Prayer ? 'prayer request' : customType;
