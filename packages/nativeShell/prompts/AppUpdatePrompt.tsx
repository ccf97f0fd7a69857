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
  /** The app whose icon it shows. */
  appKey?: string;
  appStoreUrl?: string;
  /** The app is too old to go on with. */
  hardPrompt?: boolean;
}

/** Leads to the new version of the app. It needs no service, so that nobody stays with an old one. */
export function AppUpdatePrompt({ appKey, appStoreUrl, hardPrompt = false }: AppUpdatePromptProps) {
  const { data: app } = useAppData(appKey);
  const { isKindle, isKindleCheckComplete } = useIsKindle();
  const [isVisible, setIsVisible] = useState(true);

  async function leave() {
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
      onModalHide={leave}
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
