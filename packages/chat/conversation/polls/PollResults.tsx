/*
 * Turns the vote reactions of a poll message into a page of results. `getVotes` gives each option
 * with its voters, and both the title and the page take their numbers from it. The page lists an
 * option only when it has voters, with a `UserList` of them below it.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import i18n from '~/kit/i18n';
import { KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { getVotes } from './pollVotes';
import { UserList } from './UserList';

/**
 * Reads `i18n` directly and not through the hook, so it can also be called outside a component.
 */
export const getResultsTitle = (message: GroupMessage) =>
  i18n.t('messaging:pollResponsesCount', { count: getVotes(message).count });

/** For each answer of a poll its share, and who has chosen it. */
export function PollResults({ message }: { message: GroupMessage }) {
  const { t } = useTranslation('common');
  const colors = useSchemeColors();
  // `count` is the sum of the votes and the divisor of each share: with 3, 1 and 0 votes it is 4,
  // which gives 75% and 25%, and the third option is left out. Leaving out options without voters
  // also rules out a division by zero.
  const { votes, count } = getVotes(message);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <KitText semiBold fontSize={18} color={colors.text}>
        {message.message}
      </KitText>
      {votes.map(
        ({ text, voters }, index) =>
          voters.length > 0 && (
            <View key={index}>
              <View style={styles.line}>
                <KitText color={colors.text} style={styles.option}>
                  {text} - {Math.round((voters.length / count) * 100)}%
                </KitText>
                <KitText>{t('numVotes', { count: voters.length })}</KitText>
              </View>
              <UserList userIds={voters} />
            </View>
          ),
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: KitSpacing.xl, padding: KitSpacing.l, paddingBottom: 100 },
  line: { flexDirection: 'row', gap: KitSpacing.m },
  option: { flex: 1 },
});
