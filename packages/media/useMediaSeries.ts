import { validateToken } from '~/auth/tokenValidation';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { isFinal, isRefused } from '~/kit/utilities/failures';
import { MediaSeriesService } from '~/service/MediaSeriesService';

import { findByShortCode, shortCodeOf } from './findByShortCode';
import type { MediaSeries } from './mediaRecords';
import { querySeriesPage } from './pageQueries';

/**
 * Loads a series by the last part of its address. `data` is null if it doesn't exist. Some series are
 * only for users with certain roles: then `needsSignIn` is true until such a user has signed in.
 */
export function useMediaSeries(id: string) {
  const { app, tokens } = useShellContext();
  const { appKey, orgKey } = app;

  const load = useLoad(
    id && ['media-series', shortCodeOf(id), Boolean(tokens.user)],
    ({ getFromCache, signal }, shortCode) =>
      findByShortCode<MediaSeries>({
        list: 'media-series',
        getFromCache,
        async read(getFromCache) {
          const find = (token?: string) =>
            MediaSeriesService.getAll({
              appKey,
              getFromCache,
              signal,
              token,
              ...querySeriesPage(shortCode),
            });
          const response = await find();
          const isMissing = getFromCache ? !response.body : isRefused(response);
          return isMissing && tokens.user ? find(tokens.user) : response;
        },
      }),
    { storedFirst: true, keepsLast: false, retries: failure => !isFinal(failure) },
  );

  const roles = load.data?._embedded?.['media-series-end-user-access-roles']?.map(
    role => role.end_user_access_role_id,
  );
  const mayOpen = !roles?.length || validateToken(tokens.user, roles, appKey, orgKey);
  return { load, needsSignIn: isRefused(load.failure ?? {}) || !mayOpen };
}
