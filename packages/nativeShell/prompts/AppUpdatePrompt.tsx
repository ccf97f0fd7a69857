import { useState } from 'react';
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

export interface AppUpdatePromptProps {
  /** The app whose icon is shown. */
  appKey?: string;
  appStoreUrl?: string;
  /** For a required update: the prompt can't be dismissed. */
  hardPrompt?: boolean;
}

/** Asks the user to update the app. It also works when the services can't be reached. */
export function AppUpdatePrompt({ appKey, appStoreUrl, hardPrompt = false }: AppUpdatePromptProps) {
  const { data: app } = useAppData(appKey);
  const { isKindle, isKindleCheckComplete } = useIsKindle();
  const [isVisible, setIsVisible] = useState(true);

  async function close() {
    await setStoredItem('last_app_update_prompt_date', new Date().toISOString());
    await setStoredItem('last_app_update_prompt_version', version);
    dismissHostedModal();
  }

  if (!isKindleCheckComplete) return null;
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
