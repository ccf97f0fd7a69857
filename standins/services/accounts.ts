/*
 * Serves apps, memberships of container apps and global configs from the fixtures. An app passes
 * through `appResource`, which adds its images, and then through `embedOnly`, which reduces it to
 * the parts that the request includes. Memberships have no records of their own: they are derived
 * from the apps on each request.
 */
import type { Fixtures } from './fixtures.ts';
import { embedOnly, listResponse, type Resource } from './http/collection.ts';
import type { Service } from './http/service.ts';
import { appIconTemplate, imageResource } from './images/resource.ts';

/** A record in `fixtures/apps.json`. */
export interface App {
  id: string;
  org_key: string;
  title: string;
  is_container: boolean;
  /** True for an app that no church has. */
  internal: boolean;
  /** The container app that this app is a member of. */
  container_app_key?: string;
  latitude: number;
  longitude: number;
  timezone: { name: string };
  _embedded: {
    'app-features': { name: string; enabled: boolean }[];
    /** `images` maps a role, such as "icon-logo-image", to the id of an image. */
    branding: { brand_color_hex: string; images: Record<string, string> };
    [part: string]: unknown;
  };
}

/** A request that includes the branding gets its images, too. */
const brandingWithImages = ['icon-logo-image', 'icon-background-image', 'silhouette-logo-image']
  .map(image => `branding.${image}`)
  .join(',');

export const accounts: Service = {
  token: 'optional',
  routes: {
    'GET /accounts/v1/apps/:key': ({ params, query, data }) => {
      const app = data.find<App>('apps', params.key);
      // Turns `web-app,branding` into `web-app,branding.icon-logo-image` and so on for the three
      // images. Without `include`, the value stays undefined and nothing is embedded.
      const include = query.get('include')?.replace(/\bbranding\b/, brandingWithImages);
      return { body: embedOnly(appResource(data, app), include) };
    },

    'GET /accounts/v1/container-app-memberships': ({ query, data }) => {
      // An app with a container yields one membership and any other app yields none. The app
      // `NORTH1` in `NETWORK` gets the id `NETWORK-NORTH1`.
      const memberships = data.list<App>('apps').flatMap(({ id, title, container_app_key }) =>
        container_app_key
          ? [
              {
                id: `${container_app_key}-${id}`,
                container_app_key,
                app_key: id,
                _embedded: { app: { id, title } },
              },
            ]
          : [],
      );
      // The fixed `app` keeps the title embedded even though the request doesn't ask for it.
      return listResponse('container-app-memberships', memberships, query, 'app');
    },

    'GET /accounts/v1/global-configs': ({ query, data }) =>
      listResponse('global-configs', data.list<Resource>('global-configs'), query),
  },
};

function appResource(data: Fixtures, app: App): Resource {
  // Takes the image ids out of the branding, so that the response has a full image resource under
  // each role instead. The result is a new object, which leaves the fixture record unchanged.
  const { images, ...branding } = app._embedded.branding;
  return {
    ...app,
    _embedded: {
      ...app._embedded,
      branding: {
        ...branding,
        composite_images: { icon: appIconTemplate(app.id) },
        _embedded: Object.fromEntries(
          Object.entries(images).map(([role, id]) => [role, imageResource(data, id, 'logo')]),
        ),
      },
    },
  };
}
