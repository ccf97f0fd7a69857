/*
 * Draws a list row with the number of people who ask to join, and opens the screen with their
 * requests on a press. The caller decides whether it appears and whether it is highlighted.
 */
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { KitIcon, KitListItem } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { chatConstants } from '../chatConstants';
import { useChatNavigation } from '../navigation/useChatNavigation';

const { JOIN_REQUESTS_SCREEN } = chatConstants;

interface JoinRequestCountButtonProps {
  /**
   * Goes to the translation as count, by which i18next chooses the singular or plural form. The
   * list leaves the row out when the total is 0.
   */
  count: number;
  /**
   * The list sets this only on wide screens, while the requests are the current screen.
   */
  selected: boolean;
}

/** The row above the conversations of a manager, while people ask to join one of the groups. */
export function JoinRequestCountButton({ count, selected }: JoinRequestCountButtonProps) {
  const { t } = useTranslation('messaging');
  const chat = useChatNavigation();
  return (
    <KitListItem
      isTitleBold
      title={t('buttonTitleJoinRequestsCount', { count })}
      ImageComponent={
        <View aria-hidden>
          <KitIcon name="people" size={20} color={KitColors.N300} />
        </View>
      }
      rightIcon=""
      bottomBorder={false}
      minHeight={78}
      innerPaddingHorizontal={KitSpacing.l}
      style={selected && { backgroundColor: KitColors.N50 }}
      onPress={() => chat.open(JOIN_REQUESTS_SCREEN)}
      testID="join-request-count-button"
    />
  );
}
