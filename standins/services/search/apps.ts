import type { App } from '../accounts.ts';
import type { Domain } from './domain.ts';

/** The member apps of a container, the nearest first when a place is given. */
export const apps: Domain = (data, { container, near }) =>
  data
    .list<App>('apps')
    .filter(app => app.container_app_key === container)
    .map(app => ({ app, miles: near ? milesBetween(near, app) : 0 }))
    .filter(({ miles }) => miles <= (near?.miles ?? Infinity))
    .toSorted((a, b) => a.miles - b.miles)
    .map(({ app: { id, title }, miles }) => ({
      type: 'app',
      id,
      fields: { app_key: id, title, distance: near && `${miles.toFixed(1)} mi` },
    }));

interface Place {
  latitude: number;
  longitude: number;
}

/** Good enough for a few hundred miles: it takes the land between them as flat. */
function milesBetween(a: Place, b: Place): number {
  const milesPerDegree = 69;
  const north = (b.latitude - a.latitude) * milesPerDegree;
  const narrowing = Math.cos((a.latitude * Math.PI) / 180);
  return Math.hypot(north, (b.longitude - a.longitude) * milesPerDegree * narrowing);
}
