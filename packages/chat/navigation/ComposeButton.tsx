/*
 * Renders a round button for the choices that `useCreate` offers. Without a choice it renders
 * nothing, with one a press creates it at once, and with more a press opens a menu, whose
 * selection goes to the same `create`.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitTouchable } from '~/kit/KitComponents';
import { KitPopup } from '~/kit/overlays/KitPopup';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { CreateMenu } from '../list/CreateMenu';
import { useCreate } from '../list/useCreate';

/** Starts a conversation or a group, on wide web pages. */
export function ComposeButton() {
  const { t } = useTranslation('messaging');
  const { choices, create } = useCreate();

  if (!choices.length) return null;
  // The order of the choices matters: the first one also gives the button its accessible label
  // when there is a menu. The check for an empty list must come before, or `first.label` would
  // throw.
  const [first] = choices;
  const icon = (
    <View style={styles.button}>
      <KitIcon name="edit-alt" size={20} color={KitColors.N900} />
    </View>
  );
  if (choices.length === 1) {
    return (
      <KitTouchable aria-label={t(first.label)} onPress={() => create(first)} style={styles.round}>
        {icon}
      </KitTouchable>
    );
  }
  return (
    <KitPopup
      triggerType="click"
      position="bottom right"
      aria-label={t(first.label)}
      contentStyle={styles.menu}
      content={close => (
        <CreateMenu
          choices={choices}
          onChoose={choice => {
            close();
            setTimeout(() => create(choice)); // after the popup has given back the focus
          }}
        />
      )}>
      {icon}
    </KitPopup>
  );
}

const styles = StyleSheet.create({
  round: { borderRadius: 18 },
  button: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: KitColors.N50,
  },
  menu: { paddingHorizontal: 0, paddingVertical: KitSpacing.s, overflow: 'hidden' },
});
