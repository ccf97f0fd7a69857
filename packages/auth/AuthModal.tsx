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
  /** Also called as soon as the user can be recognised, whichever way they signed in. */
  onClose(): void;
  /** Where the sign-in page of a web page leads back to. */
  returnUrl?: string;
  /** false keeps it within the view in which it stands. */
  coverScreen?: boolean;
  modalStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

/**
 * How often the modal has opened, and who was there when it last did. A closing sheet still shows
 * what somebody typed, and that is perhaps not the one who opens it next.
 */
function useOpening(isVisible: boolean, token?: string) {
  const [opened, setOpened] = useState({ isVisible, times: 0, token });
  if (isVisible !== opened.isVisible) {
    setOpened(isVisible ? { isVisible, times: opened.times + 1, token } : { ...opened, isVisible });
  }
  return opened;
}

/** Lets people sign in without leaving the screen that asks for it. */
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
  // what scrolls reaches the edges
  card: { alignSelf: 'center', overflow: 'hidden', padding: 0, paddingBottom: 0 },
  content: { minHeight: MIN_MODAL_HEIGHT },
  wideContent: { flexGrow: 1 },
  close: { alignSelf: 'flex-end' },
  footer: { height: HEADER_FOOTER_HEIGHT },
});
