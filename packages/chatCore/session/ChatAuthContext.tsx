import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { AuthService } from '~/auth/AuthService';
import { validateToken } from '~/auth/tokenValidation';
import { usePerson } from '~/auth/usePerson';
import { useValidatedUserToken } from '~/auth/useValidatedUserToken';
import { KitLoader } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';

import { isNewKeldVersion } from '../deviceStorage';
import { appKeySelector, systemErrorSelector, viewIsReadySelector } from '../store/chatSelectors';
import type { ChatDispatch } from '../store/chatStore';
import { bindChat, claimChat, resolveChatUserThunk } from '../store/session';
import { sendbirdLoginFailed, setAccessToken } from '../store/systemSlice';
import { ErrorView } from './ErrorView';
import { IntroModal } from './IntroModal';
import { useSendbirdConnectionState } from './sendbirdConnectionManager';
import { whatsNewPageData } from './whatsNewPageData';

interface ChatAuth {
  /** Whether the user is signed in. */
  isAuthenticated: boolean;
  /** Whether the chat's store belongs to the current app. */
  isReady: boolean;
  /** Whether the church has conversations. */
  isMessagingEnabled: boolean;
}

const ChatAuthContext = createContext<ChatAuth>({
  isAuthenticated: AuthService.quenterraAccessToken !== null,
  isReady: false,
  isMessagingEnabled: false,
});

export const useChatAuth = () => useContext(ChatAuthContext);

/** What the chat needs to know of the shell's app and user. */
function useShellUser() {
  const { app, tokens, user } = useShellContext();
  const person = usePerson();
  // right after a change of user, the shell data still has the last one
  const isCurrent = tokens.person === undefined || tokens.person === person;
  return {
    appKey: app.appKey,
    token: tokens.user ?? '',
    /** Different for each user. Some hosts know it only after the token. */
    owner: tokens.person ?? user?.id,
    isAuthenticated: isCurrent && validateToken(tokens.user, [], app.appKey),
    isMessagingEnabled: Boolean(app.features.find(({ name }) => name === 'messages')?.enabled),
  };
}

/** Signs the user in to the chat, and shows the screens inside as soon as they can be used. */
export function ChatAuthContextProvider({ children }: { props?: object; children?: ReactNode }) {
  const dispatch = useDispatch<ChatDispatch>();
  const { appKey, token, owner, isAuthenticated, isMessagingEnabled } = useShellUser();
  const storedAppKey = useSelector(appKeySelector);
  const viewIsReady = useSelector(viewIsReadySelector);
  const hasError = Boolean(useSelector(systemErrorSelector));
  const { isSendbirdActiveConsumer } = useSendbirdConnectionState();
  const { getValidatedUserToken } = useValidatedUserToken();
  const [isIntroVisible, setIntroVisible] = useState(false);

  const isReady = Boolean(appKey) && storedAppKey === appKey;
  const canConnect = isReady && isMessagingEnabled && isSendbirdActiveConsumer && isAuthenticated;
  const isConnecting = canConnect && !viewIsReady;
  const hasIntro = canConnect && viewIsReady;

  const signIn = () => {
    dispatch(sendbirdLoginFailed(''));
    void dispatch(resolveChatUserThunk(getValidatedUserToken));
  };
  const signInAgain = useEffectEvent(signIn);

  useEffect(() => {
    if (isSendbirdActiveConsumer && !isReady) dispatch(bindChat(appKey));
  }, [appKey, dispatch, isReady, isSendbirdActiveConsumer]);

  useEffect(() => {
    if (owner || !token) dispatch(claimChat(owner));
  }, [dispatch, owner, token]);

  useEffect(() => {
    dispatch(setAccessToken(isAuthenticated ? token : ''));
  }, [dispatch, isAuthenticated, token]);

  useEffect(() => {
    if (!hasIntro || !whatsNewPageData.length) return;
    isNewKeldVersion().then(setIntroVisible, () => {});
  }, [hasIntro]);

  useEffect(() => {
    if (isConnecting) signInAgain();
  }, [isConnecting, owner]);

  if (!isReady) return null;
  if (hasError || !isMessagingEnabled) {
    return (
      <View style={styles.center}>
        <ErrorView onRetryButtonPress={signIn} isMessagingEnabled={isMessagingEnabled} />
      </View>
    );
  }
  if (isConnecting) {
    return (
      <View style={styles.center}>
        <KitLoader />
      </View>
    );
  }
  return (
    <ChatAuthContext value={{ isAuthenticated, isReady, isMessagingEnabled }}>
      {children}
      <IntroModal visible={isIntroVisible} setVisible={setIntroVisible} />
    </ChatAuthContext>
  );
}

const styles = StyleSheet.create({
  center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
