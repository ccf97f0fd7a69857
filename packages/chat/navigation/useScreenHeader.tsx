/*
 * Builds the header options for the screens that have an entry in a table of titles, left buttons
 * and extras. The hook returns a function that takes a screen and then that screen's props. It
 * looks up the entry, translates the title, and lets `getNavOptions` make the base options. The
 * extras are spread after that base, so they win where both set the same option.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { chatConstants } from '../chatConstants';
import { ChatLeftNavType } from '../header/ChatLeftNavButton';
import { getNavOptions } from '../header/getNavOptions';
import type { innerStacks, ModalScreen } from './chatStacks';
import { TitleOverName } from './mainHeaders';

const c = chatConstants;

const { Dismiss } = ChatLeftNavType;

/** The screens outside the main stack. */
type ScreenWithHeader =
  (typeof innerStacks)['channel_details_modal' | 'chat_settings_modal'][number] | ModalScreen;

/** The title and the left button of each header, until the page changes them with `setOptions`. */
const headers = {
  [c.CHANNEL_DETAILS_SCREEN]: {},
  [c.EDIT_CHANNEL_SCREEN]: { title: 'titleEditGroup', hasSave: true },
  [c.VISIBILITY_AND_ENROLLMENT_SCREEN]: {
    title: 'buttonTitleVisibilityAndEnrollment',
    hasSave: true,
  },
  [c.ADD_MEETING_LOCATION]: { hasCloseButton: true },
  [c.ADD_MEETING_SCHEDULE]: { hasCloseButton: true },
  [c.INVITE_SCREEN]: { title: 'addPeopleButton' },
  [c.GROUP_EVENTS_LIST_SCREEN]: { title: 'titleCalendar' },

  [c.CHAT_SETTINGS_SCREEN]: { title: 'titleUserSettings', left: Dismiss },
  [c.BLOCKED_USER_LIST_SCREEN]: { title: 'titleBlocked' },

  [c.CREATE_CHANNEL_MODAL]: { title: 'createGroup', left: Dismiss },
  [c.CREATE_DIRECT_MODAL]: { title: 'titleNewMessage', left: Dismiss },
  [c.GIF_SCREEN]: { title: 'titleSelectGif', left: Dismiss },
  [c.POLL_SCREEN]: { title: 'titleNewPoll', left: Dismiss },
  [c.POLL_RESULTS_MODAL]: { title: 'titlePollResponses', left: Dismiss },
  [c.PRAYER_REQUEST_SCREEN]: { title: 'titleNewPrayerRequest', left: Dismiss },
  [c.MEDIA_SELECTION_SCREEN]: { title: 'titleSelectMediaItem', left: Dismiss },
} as const satisfies Partial<Record<ScreenWithHeader, object>>;

type Header = {
  /**
   * Only the title keys that occur in the table are allowed, so a key passed to `t` is a known
   * literal. `Extract` drops the entries without a title, such as the empty one.
   */
  title?: Extract<(typeof headers)[keyof typeof headers], { title: string }>['title'];
  left?: ChatLeftNavType;
  /** Shows a round close button, on Android too. */
  hasCloseButton?: boolean;
  /** Shows a pale "Save" until the page replaces it with its own. */
  hasSave?: boolean;
};

interface ScreenProps {
  navigation: { goBack(): void };
}

/** Returns a function that makes the header options of a screen. */
export function useScreenHeader() {
  const { t } = useTranslation(['messaging', 'common']);

  // The first call fixes the screen, and the second receives the props with which its buttons
  // work.
  return (screen: ScreenWithHeader) => (props: ScreenProps) => {
    // The cast widens the table's exact type, which has no key for screens that are not listed.
    // The lookup can therefore give undefined.
    const header: Header | undefined = (headers as Partial<Record<ScreenWithHeader, Header>>)[
      screen
    ];
    // An empty entry is not a missing one: `CHANNEL_DETAILS_SCREEN` has `{}`, which is truthy, so
    // it gets a header with an empty title.
    if (!header) return { headerShown: false };
    const title = header.title ? t(`messaging:${header.title}`) : '';
    // A condition that fails spreads `false` or undefined, which adds nothing. For
    // `EDIT_CHANNEL_SCREEN` the result is the base options with the translated
    // `messaging:titleEditGroup`, plus `headerRight`.
    return {
      ...getNavOptions(title, { ...props, type: header.left }),
      ...(header.hasCloseButton && {
        headerLeft: () => (
          <KitTouchableIcon
            name="remove"
            aria-label={t('common:buttonTitleClose')}
            buttonSize={40}
            onPress={() => props.navigation.goBack()}
            style={styles.close}
          />
        ),
      }),
      ...(screen === c.GROUP_EVENTS_LIST_SCREEN &&
        hostPlatform === 'web' && {
          headerTitleAlign: 'left' as const,
          // `TitleOverName` is given the key, not the translated text in `title`.
          headerTitle: () => <TitleOverName title="titleCalendar" />,
        }),
      ...(header.hasSave && {
        // This is plain text without a press handler, so nothing can be saved until the page sets
        // its own button.
        headerRight: () => (
          <View style={styles.save}>
            <KitText color={KitColors.N400} fontSize={17}>
              {t('common:save')}
            </KitText>
          </View>
        ),
      }),
    };
  };
}

const styles = StyleSheet.create({
  /** At the same place as the other left buttons. */
  close: { marginLeft: hostPlatform === 'web' ? 6 : 0 },
  save: { paddingHorizontal: hostPlatform === 'web' ? KitSpacing.l : KitSpacing.s },
});
