/*
 * Frames a picker with a title, ways to leave it and a send button. PickerPage decides who draws
 * the header: OwnHeader renders one inside the page, while ScreenHeader renders nothing and sets
 * the options of the surrounding navigator. Both get the same callbacks, but only ScreenHeader can
 * offer sending as a text in the header. The floating button lies over the content in either case
 * and appears once onSend is given.
 */
import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useIsWide } from '~/chatCore/navigation/useIsWide';
import { PlatformKeyboardSpacer } from '~/kit/forms/PlatformKeyboardSpacer';
import { hostPlatform } from '~/kit/host';
import { KitFloatingButton, KitText, KitTouchable, KitTouchableIcon } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { ChatLeftNavType } from '../header/ChatLeftNavButton';
import { getNavOptions } from '../header/getNavOptions';
import type { PickerProps } from './useClosePicker';

interface PickerPageProps extends PickerProps {
  title: string;
  onClose(): void;
  /** Goes back to the first step of the picker. */
  onBack?(): void;
  /** Sends what was chosen. Without it there is nothing to send yet. */
  onSend?(): void;
  isSending?: boolean;
  /** The title of the button that forms have in the header of phones. */
  sendTitle?: string;
  children: ReactNode;
}

/** The frame of what people can attach to a conversation: in a popup, in a card, or as a screen. */
export function PickerPage({ title, onSend, isSending, children, ...props }: PickerPageProps) {
  const { t } = useTranslation('liveChat');
  const isWide = useIsWide();
  // A popup has no header of a navigator, so it draws its own, and wide web pages do too. A wide
  // screen on another platform still uses the navigator's header, unless togglePopup is given.
  const hasOwnHeader = Boolean(props.togglePopup) || (isWide && hostPlatform === 'web');
  // While a message is being sent, neither button has anything to call, so a second press can't
  // send it twice. The floating button is shown by onSend and not by this value, so it stays in
  // place, disabled.
  const send = isSending ? undefined : onSend;
  return (
    <KitSafeAreaView edges={['bottom']} style={styles.page}>
      {hasOwnHeader ? (
        <OwnHeader title={title} {...props} />
      ) : (
        <ScreenHeader title={title} onSend={send} {...props} />
      )}
      <View style={styles.content}>
        {children}
        {onSend && (
          <View style={styles.send}>
            <KitFloatingButton
              icon="send"
              aria-label={t('sendButtonLabel')}
              disabled={isSending}
              onPress={send}
            />
          </View>
        )}
      </View>
      <PlatformKeyboardSpacer />
    </KitSafeAreaView>
  );
}

type HeaderProps = Pick<PickerPageProps, 'title' | 'onClose' | 'onBack' | 'onSend' | 'sendTitle'>;

/**
 * Going back and closing are separate buttons here, and the first exists only when there is an
 * earlier step. ScreenHeader has a single button for both.
 */
function OwnHeader({ title, onClose, onBack }: HeaderProps) {
  const { t } = useTranslation(['common', 'check-in']);
  return (
    <View style={styles.header}>
      {onBack && (
        <KitTouchableIcon
          name="back-ios"
          aria-label={t('check-in:buttonTitleBack')}
          buttonSize={40}
          onPress={onBack}
        />
      )}
      <KitText
        role="heading"
        semiBold
        color={KitColors.N900}
        numberOfLines={1}
        style={styles.title}>
        {title}
      </KitText>
      <KitTouchableIcon
        name="close"
        aria-label={t('common:buttonTitleClose')}
        buttonSize={40}
        onPress={onClose}
      />
    </View>
  );
}

/** Writes into the header of the navigator. */
function ScreenHeader({ title, onClose, onBack, onSend, sendTitle }: HeaderProps) {
  // Outside a navigator the context is undefined, and the optional call in the effect then does
  // nothing.
  const navigation = useContext(NavigationContext);
  // The effect depends on this boolean because onSend can be a new function on every render, which
  // would set the options each time.
  const canSend = Boolean(onSend);
  // The header keeps the functions it was given when the effect last ran. These events look up the
  // newest props when called, so a press sends the current choice and not an older one.
  const send = useEffectEvent(() => onSend?.());
  // An earlier step goes first: the picker closes from the header only where onBack is missing.
  const leave = useEffectEvent(() => (onBack ?? onClose)());
  const isFirstStep = !onBack;

  useEffect(() => {
    const type = isFirstStep ? ChatLeftNavType.Dismiss : ChatLeftNavType.Back;
    // The key headerRight is written even when it is undefined, because setOptions merges and an
    // earlier button would otherwise remain.
    navigation?.setOptions({
      headerShown: true,
      ...getNavOptions(title, { navigation, type, onPress: () => leave() }),
      headerRight:
        sendTitle && hostPlatform !== 'web'
          ? () => <SendText title={sendTitle} onPress={canSend ? () => send() : undefined} />
          : undefined,
    });
  }, [navigation, title, sendTitle, canSend, isFirstStep]);
  return null;
}

/**
 * Without onPress the text turns grey but keeps its place in the header.
 */
const SendText = ({ title, onPress }: { title: string; onPress?(): void }) => (
  <KitTouchable role="button" onPress={onPress} style={styles.sendText}>
    <KitText fontSize={17} color={onPress ? KitColors.brand : KitColors.N400}>
      {title}
    </KitText>
  </KitTouchable>
);

/**
 * The send button is positioned absolutely over the content, so scrolling children need enough
 * padding at the bottom to bring their last row above it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N0 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 52,
    paddingLeft: KitSpacing.l,
    paddingRight: KitSpacing.s,
  },
  title: { flex: 1 },
  content: { flex: 1, minHeight: 0 },
  send: { position: 'absolute', right: KitSpacing.l, bottom: KitSpacing.l },
  sendText: { paddingVertical: KitSpacing.s, paddingHorizontal: KitSpacing.l },
});
