/*
 * Draws one pressable row for each kind of conversation it is given and reports the chosen one to
 * the caller, which closes the sheet and navigates.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { NewConversation } from './useCreate';

interface CreateMenuProps {
  /**
   * Drawn in this order. The screen of a choice is its key, so no two choices may share one.
   */
  choices: NewConversation[];
  onChoose(choice: NewConversation): void;
}

/** The rows "New message" and "New group". */
export function CreateMenu({ choices, onChoose }: CreateMenuProps) {
  // The labels of the choices are translation keys, which are resolved here and not where the
  // choices are defined.
  const { t } = useTranslation('messaging');
  return (
    <View>
      {choices.map(choice => (
        <KitTouchable key={choice.screen} noRadius onPress={() => onChoose(choice)}>
          <View style={styles.row}>
            <View aria-hidden>
              <KitIcon name={choice.icon} size={22} color={KitColors.N900} />
            </View>
            <KitText black fontSize={16}>
              {t(choice.label)}
            </KitText>
          </View>
        </KitTouchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.l,
    minHeight: 56,
    paddingHorizontal: KitSpacing.l,
  },
});
