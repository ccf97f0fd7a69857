/*
 * Lists, adds, reorders and removes the apps that a user has marked as favourites. Changes are
 * made in place on the list and the records that data hands out. Routes that change something get
 * the user from requireUser, and those that address one favourite go through findOwn, which also
 * checks the owner. Reading needs no such check, because the list is filtered by user.
 */
import type { App } from '../accounts.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { appIconTemplate } from '../images/resource.ts';

interface Favorite {
  /**
   * Made of the user and the app, so the same pair gives the same id.
   */
  id: string;
  user: string;
  /** The key of the app. */
  resource_id: string;
  /**
   * Sorted as text, which matches the order in time for values in the format of toISOString.
   */
  last_accessed_at: string;
}

/** The user's favourite apps. The most recently opened one comes first. A guest has none. */
export const favorites: Service = {
  token: 'required',
  routes: {
    'GET /feeds/api/v1/favorites': ({ caller, data }) => ({
      headers: { 'cache-control': 'private' },
      body: {
        items: data
          .list<Favorite>('favorites')
          .filter(({ user }) => user === caller?.sub)
          .toSorted((a, b) => b.last_accessed_at.localeCompare(a.last_accessed_at))
          .map(favorite => favoriteItem(favorite, data.find('apps', favorite.resource_id))),
      },
    }),

    'POST /feeds/api/v1/favorites': ({ caller, body, data }) => {
      // A guest is refused here, while the GET route just gives them an empty list.
      const user = requireUser(caller);
      const { resource_id } = readRecord(body);
      const app = data.find<App>('apps', resource_id);
      const all = data.list<Favorite>('favorites');

      const existing = all.find(
        favorite => favorite.user === user && favorite.resource_id === app.id,
      );
      // Adding an app twice creates no duplicate. The answer is 200 with the old entry, whose
      // last_accessed_at stays as it was.
      if (existing) return { body: favoriteItem(existing, app) };
      const added = {
        id: `${user}-${app.id}`,
        user,
        resource_id: app.id,
        last_accessed_at: new Date().toISOString(),
      };
      all.push(added);
      return { status: 201, body: favoriteItem(added, app) };
    },

    'PATCH /feeds/api/v1/favorites/:id': request => {
      const favorite = findOwn(request);
      const { last_accessed_at } = readRecord(request.body);
      if (typeof last_accessed_at !== 'string')
        throw new HttpError(400, 'last_accessed_at must be a timestamp.');
      favorite.last_accessed_at = last_accessed_at;
      return { status: 204 };
    },

    'DELETE /feeds/api/v1/favorites/:id': request => {
      const all = request.data.list<Favorite>('favorites');
      // The argument findOwn(request) is evaluated before splice runs, so a refused request
      // removes nothing.
      all.splice(all.indexOf(findOwn(request)), 1);
      return { status: 204 };
    },
  },
};

function requireUser(caller: ServiceRequest['caller']): string {
  if (!caller?.sub) throw new HttpError(403, 'Only a signed-in user can have favorites.');
  return caller.sub;
}

/**
 * Someone else's favourite gives 404, not 403, with a signed-in user as the precondition.
 */
function findOwn({ caller, params, data }: ServiceRequest): Favorite {
  const user = requireUser(caller);
  const favorite = data.find<Favorite>('favorites', params.id);
  if (favorite.user !== user) throw new HttpError(404, 'This is not one of your favorites.');
  return favorite;
}

function favoriteItem(favorite: Favorite, app: App) {
  // The feature has to be both listed and enabled; an app that lacks it gets false.
  const hasMediaSearch = app._embedded['app-features'].some(
    ({ name, enabled }) => name === 'search:media' && enabled,
  );
  return {
    tovid: favorite.id,
    title: app.title,
    images: [
      { url: appIconTemplate(app.id), type: 'icon_circle', templated: true, aspectRatio: 1 },
    ],
    actions: [
      {
        handler: 'app',
        appkey: app.id,
        is_home: app.is_container,
        is_media_search_enabled: hasMediaSearch,
      },
    ],
  };
}
