/*
 * Puts the text of a prayer message into a titled card, below a quoted prayer if there is one. The
 * title follows from the message data, while the quote comes from the chat context.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { readMessageData } from '~/chatCore/sdk/messageData';
import { KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { useChatContext } from '../ChatContext';
import { Card } from './Card';
import { ParsedMessage } from './ParsedMessage';

/** A prayer request, or the news that a request was answered, which quotes it. */
export function PrayerMessage({ message }: { message: GroupMessage }) {
  const { t } = useTranslation('messaging');
  const colors = useSchemeColors();
  // The quote is drawn as plain KitText, so links and emphasis are worked out only in the
  // message's own text below it.
  const { answeredPrayer } = useChatContext();
  // A missing value counts as not answered and gives the title of a request.
  const { isAnswered } = readMessageData(message);
  return (
    <Card icon="prayer" title={t(isAnswered ? 'prayerRequestAnswered' : 'prayerRequest')}>
      {answeredPrayer && (
        <View style={[styles.quote, { borderColor: colors.border }]}>
          <KitText>{answeredPrayer.message}</KitText>
        </View>
      )}
      <ParsedMessage>{message.message}</ParsedMessage>
    </Card>
  );
}

const styles = StyleSheet.create({
  quote: { marginBottom: KitSpacing.s, paddingLeft: KitSpacing.s, borderLeftWidth: 3 },
});
