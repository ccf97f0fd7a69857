import type { App } from '../accounts.ts';
import type { Domain } from './domain.ts';

/** The member apps of a container. With a location, the nearest one comes first. */
export const apps: Domain = (data, { container, near }) =>
  data
    .list<App>('apps')
    .filter(app => app.container_app_key === container)
    .map(app => ({ app, miles: near ? milesBetween(near, app) : 0 }))
    .filter(({ miles }) => miles <= (near?.miles ?? Infinity))
    .toSorted((a, b) => a.miles - b.miles)
    .map(({ app, miles }) => ({
      type: 'app',
      id: app.id,
      fields: {
        app_key: app.id,
        title: app.title,
        distance: near && `${miles.toFixed(1)} mi`,
      },
      embedded: ['apps', app],
    }));

interface Place {
  latitude: number;
  longitude: number;
}

/** Ignores the curvature of the earth, so it is only accurate up to a few hundred miles. */
function milesBetween(a: Place, b: Place): number {
  const milesPerDegree = 69;
  const north = (b.latitude - a.latitude) * milesPerDegree;
  // degrees of longitude are shorter near the poles
  const east =
    (b.longitude - a.longitude) * milesPerDegree * Math.cos((a.latitude * Math.PI) / 180);
  return Math.hypot(north, east);
}
