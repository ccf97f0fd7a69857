import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { FormScrollView, KitModalV2, KitTouchableIcon } from '~/kit/KitComponents';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { HEADER_FOOTER_HEIGHT, MIN_MODAL_WIDTH } from '~/kit/overlays/modalSizes';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';

import { MIN_MODAL_HEIGHT } from './authConstants';
import { AuthProviderList, type AuthProviderListProps } from './screens/AuthProviderList';
import { validateToken } from './tokenValidation';

interface AuthModalProps extends Pick<
  AuthProviderListProps,
  'targetAuthProviderId' | 'customHeader'
> {
  appKey?: string;
  isVisible?: boolean;
  /** Called when the user closes the modal, and when they are signed in. */
  onClose(): void;
  /** In browsers: the URL to which the provider's sign-in page redirects. */
  returnUrl?: string;
  /** False shows the modal inside its parent view. By default it covers the screen. */
  coverScreen?: boolean;
  modalStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

/**
 * Counts how often the modal has opened, and remembers the user's token at the last opening. The
 * count is the key of the form, so the next user doesn't see what the last one typed.
 */
function useOpening(isVisible: boolean, token?: string) {
  const [opened, setOpened] = useState({ isVisible, times: 0, token });
  if (isVisible !== opened.isVisible) {
    setOpened(isVisible ? { isVisible, times: opened.times + 1, token } : { ...opened, isVisible });
  }
  return opened;
}

/** The sign-in form in a modal over the current screen. */
export function AuthModal({
  appKey = '',
  isVisible = false,
  onClose,
  returnUrl = '',
  coverScreen = true,
  modalStyle,
  contentStyle,
  ...list
}: AuthModalProps) {
  const { t } = useTranslation('common');
  const { app, tokens } = useShellContext();
  const { sizeClassV2, windowWidth } = useSizeClass();
  const isSheet = sizeClassV2 < SizeClassV2.L;

  const opened = useOpening(isVisible, tokens.user);
  const hasSignedIn = Boolean(tokens.user) && tokens.user !== opened.token;
  const isDone = isVisible && (hasSignedIn || validateToken(tokens.user, null, appKey, app.orgKey));

  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isDone) close();
  }, [isDone]);

  return (
    <KitModalV2
      anchorBottom={isSheet}
      avoidKeyboard
      coverScreen={coverScreen}
      isVisible={isVisible}
      noScrollView
      onClose={onClose}
      modalStyle={[
        styles.card,
        { width: Math.min(windowWidth, MIN_MODAL_WIDTH), height: isSheet ? '85%' : '80%' },
        modalStyle,
      ]}>
      <KitSafeAreaProvider>
        <FormScrollView avoidKeyboard={false}>
          <View style={[styles.content, !isSheet && styles.wideContent, contentStyle]}>
            {!isSheet && (
              <KitTouchableIcon
                name="remove"
                aria-label={t('buttonTitleClose')}
                buttonSize={HEADER_FOOTER_HEIGHT}
                onPress={onClose}
                style={styles.close}
              />
            )}
            <AuthProviderList
              key={opened.times}
              {...list}
              appKey={appKey}
              customReturnUrl={returnUrl}
              openInNewTab
            />
            {!isSheet && <View style={styles.footer} />}
          </View>
        </FormScrollView>
      </KitSafeAreaProvider>
    </KitModalV2>
  );
}

const styles = StyleSheet.create({
  // no padding, so that the content scrolls up to the edges
  card: { alignSelf: 'center', overflow: 'hidden', padding: 0, paddingBottom: 0 },
  content: { minHeight: MIN_MODAL_HEIGHT },
  wideContent: { flexGrow: 1 },
  close: { alignSelf: 'flex-end' },
  footer: { height: HEADER_FOOTER_HEIGHT },
});
