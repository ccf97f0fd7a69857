import type { GroupMessage } from '~/chatClient/GroupChannel';
import { MessageType } from '~/chatCore/messagingEnums';
import i18n from '~/kit/i18n';

/** How titles name a message that is not just a text: "prayer request" or "photo". */
export const kindOf = ({ customType }: Pick<GroupMessage, 'customType'>) =>
  customType === MessageType.Prayer ? i18n.t('messaging:prayerRequestInText') : customType;
