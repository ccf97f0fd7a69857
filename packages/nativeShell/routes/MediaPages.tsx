import { useEffect, useEffectEvent } from 'react';

import { GATEWAY_TIMEOUT } from '~/kit/constants';
import type { Load } from '~/kit/loading/useShownLoad';
import { useShellContext } from '~/kit/ShellContext';
import { MediaDetailScreen } from '~/media/detail/MediaDetailScreen';
import { MediaSeriesScreen } from '~/media/series/MediaSeriesScreen';
import { useMediaItem } from '~/media/useMediaItem';
import { useMediaSeries } from '~/media/useMediaSeries';

import { ErrorScreen } from './ErrorScreen';
import { NotFoundRoute } from './NotFoundRoute';

interface PageProps {
  /** The last part of the page's address. */
  id: string;
}

const codeOf = ({ failure }: Load<unknown>) => failure?.status || GATEWAY_TIMEOUT;

/** Loads a media item and shows its page. */
export function MediaItemPage({ id }: PageProps) {
  const item = useMediaItem(id);
  if (!id || item.data === null) return <NotFoundRoute />;
  if (item.status === 'failed') return <ErrorScreen load={item} errorCode={codeOf(item)} />;
  return <MediaDetailScreen mediaItem={item.data} />;
}

/** Loads a series and shows its page. Asks for a sign-in if the series is only for certain users. */
export function MediaSeriesPage({ id }: PageProps) {
  const { dispatchEvent } = useShellContext();
  const { load, needsSignIn } = useMediaSeries(id);

  const isRefused = needsSignIn && !load.isLoading;
  const askForSignIn = useEffectEvent(() =>
    dispatchEvent({ type: 'AUTHENTICATE_USER', openInNewTab: true }),
  );
  useEffect(() => {
    if (isRefused) askForSignIn();
  }, [isRefused]);

  if (!id || load.data === null) return <NotFoundRoute />;
  if (needsSignIn || load.status === 'failed')
    return <ErrorScreen load={load} errorCode={needsSignIn ? 401 : codeOf(load)} />;
  return <MediaSeriesScreen mediaSeries={load.data} />;
}
