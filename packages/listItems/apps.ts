import i18n from '~/kit/i18n';
import type { ListItem } from '~/kit/rows/ListItem';
import { EActionHandlers } from '~/kit/ShellAction';
import { getAppIconUrl, getAppStates } from '~/kit/utilities/apps';

interface App {
  title?: string;
  app_key?: string;
}

/** An item that opens an app. Empty if the app has no title or key. */
function appItem({ title, app_key: appkey }: App, states?: ReturnType<typeof getAppStates>) {
  if (!title || !appkey) return {};
  const action = { handler: EActionHandlers.App, appkey, states };
  return { type: 'app', title, image: getAppIconUrl(appkey), action };
}

export const convertFeaturedApp = (app: App): ListItem =>
  appItem(app, getAppStates(app.app_key, app.title));

/** An app from the search results. Only a search near the user returns a `distance`. */
export function convertAppItem({ fields = {} }: { fields?: App & { distance?: string } }) {
  const item = convertFeaturedApp(fields);
  const { distance } = fields;
  if (!item.title || !distance) return item;
  return { ...item, subtitle: i18n.t('common:locationDistanceAway', { distance }) };
}

/** A member app of a container app. */
export const convertContainerAppMembership = (membership: {
  app_key?: string;
  _embedded?: { app?: App };
}): ListItem => appItem({ ...membership._embedded?.app, app_key: membership.app_key });
