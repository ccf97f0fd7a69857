import { useEffect, useEffectEvent, useState } from 'react';

import { useAuthProvidersFromContext } from '~/auth/AuthContext';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { loadScripts } from '~/kit/loadScripts';
import { setMediaPlayDismissSwipeGestureEnabled } from '~/kit/NativeHelpers';
import { useShellContext } from '~/kit/ShellContext';

import { PlayHistoryHeader } from './PlayHistoryHeader';
import { notePlayHistoryAuthModal, shouldShowPlayHistoryAuthModal } from './playHistoryPrompt';

const loadAuthModal = async () => (await import('~/auth/AuthModal')).AuthModal;

interface PlayHistoryAuthModalProps {
  appKey: string;
  /** Whether the player has a media item. */
  isPlaying: boolean;
  isVisible: boolean;
  onChange(isVisible: boolean): void;
}

/** Now and then asks guests who play media to sign in, so that the app can keep their place. */
export function PlayHistoryAuthModal({
  appKey,
  isPlaying,
  isVisible,
  onChange,
}: PlayHistoryAuthModalProps) {
  const isSignedIn = Boolean(useShellContext().tokens.user);
  const { isFetchingAuthProviders, loginEnabledProviders } = useAuthProvidersFromContext();

  const [AuthModal, setAuthModal] = useState<Awaited<ReturnType<typeof loadAuthModal>>>();

  function close() {
    onChange(false);
    void notePlayHistoryAuthModal();
  }
  /** Returns the form if it is time to ask. If it can't be loaded, the next play asks again. */
  const loadIfDue = useEffectEvent(async () => {
    if (isSignedIn || !(await shouldShowPlayHistoryAuthModal())) return undefined;
    if (loginEnabledProviders.length) return loadScripts(loadAuthModal).catch(() => undefined);
    await notePlayHistoryAuthModal();
    return undefined;
  });
  const show = useEffectEvent(() => onChange(true));
  // only the first item counts while the player is open
  const isReady = isPlaying && !isFetchingAuthProviders;
  useEffect(() => {
    if (!isReady) return;
    void loadIfDue().then(loaded => {
      if (!loaded) return;
      setAuthModal(() => loaded);
      show();
    });
  }, [isReady]);

  useEffect(() => {
    if (!isVisible) return;
    setMediaPlayDismissSwipeGestureEnabled(false);
    return () => setMediaPlayDismissSwipeGestureEnabled(true);
  }, [isVisible]);

  if (!AuthModal) return null;
  return (
    <AuthModal
      appKey={appKey}
      isVisible={isVisible}
      onClose={close}
      coverScreen={false}
      customHeader={<PlayHistoryHeader />}
      returnUrl={`${getEnvironment().host}/${appKey}/auth`}
      targetAuthProviderId={QUENTERRA_AUTH_PROVIDER_ID}
    />
  );
}
