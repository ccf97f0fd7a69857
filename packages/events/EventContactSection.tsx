/*
 * Lists the contact items of an event under a translated heading, each as a link with an icon.
 * Pressing a row dispatches the first action of its item; further actions are ignored.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { dispatch } from '~/kit/dispatch';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { EventItem } from './eventFeed';

/** The e-mail address and the phone number for questions about the event. */
export function EventContactSection({ contactItems }: { contactItems: EventItem[] }) {
  const { t } = useTranslation('events');
  const colors = useSchemeColors();
  // The title isn't shown as text: it is the key, part of the test id and, in lower case, the icon
  // name, so "Email" gives the icon "email". Titles must therefore differ within the list. An item
  // without actions still shows its subtitle but can't be pressed.
  return (
    <View testID="eventDetailContact">
      <KitText bold color={colors.textSoft}>
        {t('contact')}
      </KitText>
      {contactItems.map(({ title = '', subtitle, actions }) => (
        <TouchableOpacity
          key={title}
          role="link"
          activeOpacity={0.5}
          disabled={!actions?.[0]}
          testID={`touchable-${title}`}
          onPress={() => void dispatch(actions?.[0])}
          style={styles.row}>
          <KitIcon name={title.toLowerCase() as IconName} size={20} color={colors.text} />
          <KitText color={colors.textSoft} style={styles.text}>
            {subtitle}
          </KitText>
        </TouchableOpacity>
      ))}
    </View>
  );
}

/**
 * `flexShrink` lets a long address wrap beside the icon instead of running out of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.l,
    marginTop: KitSpacing.m,
  },
  text: { flexShrink: 1, textDecorationLine: 'underline' },
});
