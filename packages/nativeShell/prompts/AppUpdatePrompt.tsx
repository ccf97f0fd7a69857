/*
 * Shows the update sheet once two checks are done: whether the device counts as a Kindle, which
 * picks the store, and whether the link leads to an accepted page. A link that fails the check
 * dismisses the hosted modal instead. Closing runs through `isVisible`: the sheet hides first, and
 * `onModalHide` then stores the date and version.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { getBranding } from '~/app/buildShellData';
import { useAppData } from '~/app/useAppData';
import { version } from '~/kit/appVersion';
import { hostPlatform } from '~/kit/host';
import { KitAppUpdatePrompt } from '~/kit/KitAppUpdatePrompt';
import { KitModalV2 } from '~/kit/KitComponents';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { setStoredItem } from '~/kit/storage';

import { useIsKindle } from './useIsKindle';
import { useIsStorePage } from './useIsStorePage';

export interface AppUpdatePromptProps {
  appKey?: string;
  /** The app whose icon is shown. */
  rootAppKey?: string;
  /**
   * May be percent-encoded. Without it the prompt dismisses itself.
   */
  appStoreUrl?: string;
  /** For a required update: the prompt can't be dismissed. */
  hardPrompt?: boolean;
}

/** Asks the user to update the app. It also works when the services can't be reached. */
export function AppUpdatePrompt({
  appKey,
  rootAppKey = appKey,
  appStoreUrl,
  hardPrompt = false,
}: AppUpdatePromptProps) {
  // Needed just for the icon, so the prompt doesn't wait for it and can appear offline.
  const { data: app } = useAppData(rootAppKey);
  const { isKindle, isKindleCheckComplete } = useIsKindle();
  const isStorePage = useIsStorePage(appStoreUrl, appKey);
  const [isVisible, setIsVisible] = useState(true);

  // Dismisses last, so both values are written by the time the hosted modal goes away.
  async function close() {
    await setStoredItem('last_app_update_prompt_date', new Date().toISOString());
    await setStoredItem('last_app_update_prompt_version', version);
    dismissHostedModal();
  }

  // Compared with false, because undefined means that the check is still running.
  const isUseless = isStorePage === false;
  useEffect(() => {
    if (isUseless) dismissHostedModal();
  }, [isUseless]);

  if (!isKindleCheckComplete || !isStorePage) return null;
  // Every platform except iOS falls back to the Android store, the web included.
  const ownStore = hostPlatform === 'ios' ? 'ios' : 'android';
  return (
    <KitModalV2
      anchorBottom
      coverScreen
      isVisible={isVisible}
      swipeEnabled={!hardPrompt}
      onClose={() => setIsVisible(hardPrompt)}
      onModalHide={close}
      modalStyle={styles.sheet}>
      <KitAppUpdatePrompt
        appStoreUrl={appStoreUrl}
        hardPrompt={hardPrompt}
        setIsVisible={setIsVisible}
        imageUrl={app && getBranding(app)?.mobileIcon}
        platform={isKindle ? 'kindle' : ownStore}
      />
    </KitModalV2>
  );
}

const styles = StyleSheet.create({ sheet: { maxWidth: 600, alignSelf: 'center' } });
