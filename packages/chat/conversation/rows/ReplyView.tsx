/*
 * Shows a short form of the replied message that `ChatContext` provides. Text goes through
 * `ParsedMessage`; another type is looked up in `previews`, whose function picks an icon or a
 * picture and one text from the message and its data. A type without an entry shows nothing, so a
 * new type needs an entry there to be quoted.
 */
import type { TFunction } from 'i18next';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { MessageType } from '~/chatCore/messagingEnums';
import { type MessageData, readMessageData } from '~/chatCore/sdk/messageData';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitImage, KitText } from '~/kit/KitComponents';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { ParsedMessage } from '../bubbles/ParsedMessage';
import { useChatContext } from '../ChatContext';

interface Preview {
  icon?: IconName;
  picture?: string;
  text: string;
}

/**
 * Optional for each type, so a missing entry compiles, and `ReplyView` has to check for it.
 */
type Previews = {
  [Type in MessageType]?: (
    message: GroupMessage,
    data: MessageData,
    t: TFunction<['messaging', 'common']>,
  ) => Preview;
};

const previews: Previews = {
  prayer: ({ message }) => ({ icon: 'prayer', text: message }),
  photo: ({ url }, _, t) => ({ picture: url, text: t('messaging:image') }),
  gif: (_, { uri }, t) => ({ picture: uri, text: t('common:gif') }),
  // With `||` instead of `??`, an empty name also falls back to the translated word. The entries
  // below do the same.
  file: ({ name }, _, t) => ({ icon: 'file', text: name || t('messaging:attachment') }),
  poll: ({ message }, _, t) => ({ icon: 'poll', text: message || t('common:poll') }),
  media: (_, { title }, t) => ({ icon: 'media', text: title || t('common:media') }),
  bible: (_, { displayReference }, t) => ({
    icon: 'bible',
    text: displayReference || t('common:passage'),
  }),
  // `String` keeps a title that isn't text from throwing in React: the object { unknown: true }
  // would become "[object Object]".
  groupevent: (_, { groupEvent }, t) => ({
    icon: 'icons-event',
    text: String(groupEvent?.title || t('messaging:groupEventTitle')),
  }),
};

/** The message that was replied to, in two lines at most. */
export function ReplyView() {
  const { t } = useTranslation(['messaging', 'common']);
  const colors = useSchemeColors();
  const { repliedMessage: message } = useChatContext();
  if (!message) return null;
  // Checked before the lookup, because text has no entry in `previews` and would end as null.
  if (message.customType === MessageType.Text) {
    return (
      <ParsedMessage expandable numberOfLines={2}>
        {message.message}
      </ParsedMessage>
    );
  }
  const toPreview = previews[message.customType as MessageType];
  if (!toPreview) return null;
  const { icon, picture, text } = toPreview(message, readMessageData(message), t);
  return (
    <View style={styles.line}>
      {icon && <KitIcon name={icon} size={14} color={colors.textSecondary} />}
      {picture && <KitImage source={{ uri: picture }} style={styles.picture} />}
      <View style={styles.text}>
        <KitText expandable numberOfLines={2} color={colors.text}>
          {text}
        </KitText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  picture: { width: 20, height: 16, borderRadius: KitRadius.s },
  text: { flexShrink: 1 },
});
