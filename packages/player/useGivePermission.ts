import { useLoad } from '~/kit/loading/useLoad';
import { AccountsService } from '~/service/AccountsService';

/** Whether the app's settings allow a button to give on media. */
export function useGivePermission(appKey?: string) {
  const { data } = useLoad(
    appKey && ['give-on-media', appKey],
    async (_, appKey) => {
      const { data } = await AccountsService.getAll('global-configs', [
        ['filter[app_key]', appKey],
      ]);
      return Boolean(data['global-configs']?.[0]?.show_give_button_on_media_items);
    },
    { isPublic: true },
  );
  return data ?? false;
}
