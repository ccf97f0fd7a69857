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
import { isForApp, isUsable } from '~/auth/tokenValidation';
import { usePerson } from '~/auth/usePerson';
import { useUserToken } from '~/auth/useUserToken';
import { KitLoader } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';

import { isNewKeldVersion } from '../deviceStorage';
import { createChannelListHandler } from '../store/channelActions';
import {
  appKeySelector,
  systemErrorSelector,
  userSelector,
  viewIsReadySelector,
} from '../store/chatSelectors';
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
  /** Whether the user's conversations can be shown. Always "ready" for guests. */
  status: 'connecting' | 'failed' | 'ready';
  /** Connects again after a failure. */
  retry(): void;
}

const ChatAuthContext = createContext<ChatAuth>({
  isAuthenticated: AuthService.quenterraAccessToken !== null,
  isReady: false,
  isMessagingEnabled: false,
  status: 'ready',
  retry() {},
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
    // people stay signed in while the renewal of their token gets no answer
    isAuthenticated: isCurrent && isForApp(tokens.user, app.appKey),
    hasExpired: !isUsable(tokens.user),
    isMessagingEnabled: Boolean(app.features.find(({ name }) => name === 'messages')?.enabled),
  };
}

/** Signs the user in to the chat. The screens inside stay while it connects: see `ChatReady`. */
export function ChatSession({ children }: { children?: ReactNode }) {
  const dispatch = useDispatch<ChatDispatch>();
  const { appKey, token, owner, isAuthenticated, hasExpired, isMessagingEnabled } = useShellUser();
  const storedAppKey = useSelector(appKeySelector);
  const viewIsReady = useSelector(viewIsReadySelector);
  const hasError = Boolean(useSelector(systemErrorSelector));
  /** Another object after each sign-in. */
  const user = useSelector(userSelector);
  const { isSendbirdActiveConsumer } = useSendbirdConnectionState();
  const getUserToken = useUserToken();
  const [isIntroVisible, setIntroVisible] = useState(false);

  const isReady = Boolean(appKey) && storedAppKey === appKey;
  const canConnect = isReady && isMessagingEnabled && isSendbirdActiveConsumer && isAuthenticated;
  const isConnecting = canConnect && !viewIsReady;
  const hasIntro = canConnect && viewIsReady;

  const signIn = () => {
    dispatch(sendbirdLoginFailed(''));
    void dispatch(resolveChatUserThunk(getUserToken));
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
  }, [isConnecting, owner, hasExpired]);

  useEffect(() => {
    if (user) dispatch(createChannelListHandler());
  }, [dispatch, user]);

  if (!isReady) return null;
  const isFailed = hasError || !isMessagingEnabled;
  const status = isFailed ? 'failed' : isConnecting ? 'connecting' : 'ready';
  const state = { isAuthenticated, isReady, isMessagingEnabled, status, retry: signIn } as const;
  return (
    <ChatAuthContext value={state}>
      {children}
      <IntroModal visible={isIntroVisible} setVisible={setIntroVisible} />
    </ChatAuthContext>
  );
}

/** Shows the screens inside as soon as the chat can be used, and until then a loader or an error. */
export function ChatReady({ children }: { children?: ReactNode }) {
  const { status, retry, isMessagingEnabled } = useChatAuth();
  if (status === 'ready') return children;
  return (
    <View style={styles.center}>
      {status === 'failed' ? (
        <ErrorView onRetryButtonPress={retry} isMessagingEnabled={isMessagingEnabled} />
      ) : (
        <KitLoader />
      )}
    </View>
  );
}

/** For screens that can do nothing without the chat. */
export const ChatAuthContextProvider = ({ children }: { props?: object; children?: ReactNode }) => (
  <ChatSession>
    <ChatReady>{children}</ChatReady>
  </ChatSession>
);

const styles = StyleSheet.create({
  center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
