import i18n from '~/kit/i18n';
import type { ListItem } from '~/kit/rows/ListItem';
import { EActionHandlers } from '~/kit/ShellAction';
import { getAppIconUrl, getAppStates } from '~/kit/utilities/apps';

interface App {
  title?: string;
  app_key?: string;
}

/** Opens an app. One without a name or a key can't be shown or opened: its item is empty. */
function appItem({ title, app_key: appkey }: App, states?: ReturnType<typeof getAppStates>) {
  if (!title || !appkey) return {};
  const action = { handler: EActionHandlers.App, appkey, states };
  return { type: 'app', title, image: getAppIconUrl(appkey), action };
}

export const convertFeaturedApp = (app: App): ListItem =>
  appItem(app, getAppStates(app.app_key, app.title));

/** An app that a search has found, perhaps one near the user. */
export function convertAppItem({ fields = {} }: { fields?: App & { distance?: string } }) {
  const item = convertFeaturedApp(fields);
  const { distance } = fields;
  if (!item.title || !distance) return item;
  return { ...item, subtitle: i18n.t('common:locationDistanceAway', { distance }) };
}

/** An app that belongs to the one that is open. */
export const convertContainerAppMembership = (membership: {
  app_key?: string;
  _embedded?: { app?: App };
}): ListItem => appItem({ ...membership._embedded?.app, app_key: membership.app_key });
