import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';

import { isUsable } from '~/auth/tokenValidation';
import { GATEWAY_TIMEOUT } from '~/kit/constants';
import { useDocumentTitle } from '~/kit/hooks/useDocumentTitle';
import { useFavicon } from '~/kit/hooks/useFavicon';
import type { Load } from '~/kit/loading/useShownLoad';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
import { useShellContext } from '~/kit/ShellContext';
import { MediaDetailScreen } from '~/media/detail/MediaDetailScreen';
import { MediaSeriesScreen } from '~/media/series/MediaSeriesScreen';
import { useMediaItem } from '~/media/useMediaItem';
import { useMediaSeries } from '~/media/useMediaSeries';
import { renewToken } from '~/service/refusedToken';

import { ErrorScreen } from './ErrorScreen';
import { NotFoundRoute } from './NotFoundRoute';

interface PageProps {
  /** The last part of the page's address. */
  id: string;
}

const codeOf = ({ failure }: Load<unknown>) => failure?.status || GATEWAY_TIMEOUT;

/** Shows the title of the page and the app's icon in the browser tab, while no other page covers it. */
function useBrowserTab(pageTitle?: string) {
  const { app } = useShellContext();
  const isShown = useIsFocused() && Boolean(pageTitle);
  useDocumentTitle(isShown ? app.title : undefined, pageTitle);
  useFavicon(isShown ? app.appKey : undefined);
}

/** Loads a media item and shows its page. */
export function MediaItemPage({ id }: PageProps) {
  const item = useMediaItem(id);
  useBrowserTab(item.data?.title);
  if (!id || item.data === null) return <NotFoundRoute />;
  if (item.status === 'failed') return <ErrorScreen load={item} errorCode={codeOf(item)} />;
  return <MediaDetailScreen mediaItem={item.data} />;
}

/**
 * Loads a series and shows its page. If the series is only for certain users, it asks for a sign-in, or
 * for the latest rights of a user who is signed in.
 */
export function MediaSeriesPage({ id }: PageProps) {
  const { dispatchEvent, tokens } = useShellContext();
  const { load, needsSignIn } = useMediaSeries(id);

  useBrowserTab(needsSignIn ? undefined : load.data?.title);

  const isRefused = needsSignIn && !load.isLoading;
  const isSignedIn = isUsable(tokens.user);
  const isVisible = useScreenVisibility();
  const wasOpen = useRef(false);
  const askForAccess = useEffectEvent(() => {
    if (isSignedIn) void renewToken(tokens.user!);
    // people who have left the open page to sign out want to see no sign-in
    else if (isVisible || !wasOpen.current)
      dispatchEvent({ type: 'AUTHENTICATE_USER', openInNewTab: true });
  });
  const isOpen = Boolean(load.data) && !needsSignIn;
  useEffect(() => {
    if (isOpen) wasOpen.current = true;
  }, [isOpen]);
  useEffect(() => {
    if (isRefused) askForAccess();
  }, [isRefused, isSignedIn]);

  if (!id || load.data === null) return <NotFoundRoute />;
  if (needsSignIn || load.status === 'failed')
    return <ErrorScreen load={load} errorCode={needsSignIn ? 401 : codeOf(load)} />;
  return <MediaSeriesScreen mediaSeries={load.data} />;
}
