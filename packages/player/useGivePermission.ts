import { useLoad } from '~/kit/loading/useLoad';
import { AccountsService } from '~/service/AccountsService';

/** Whether the app's settings allow a button to give beside its media. False until they are loaded. */
export function useGivePermission(appKey?: string) {
  const { data = false } = useLoad(
    appKey && ['give-permission', appKey],
    async (_, appKey) => {
      const { data } = await AccountsService.getAll('global-configs', [
        ['filter[app_key]', appKey],
      ]);
      return data['global-configs']?.[0]?.show_give_button_on_media_items === true;
    },
    { isPublic: true, keepsLast: false },
  );
  return data;
}
