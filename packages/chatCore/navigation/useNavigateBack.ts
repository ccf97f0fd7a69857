import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';

import { useBackButton } from '~/kit/hooks/useBackButton';
import { hostPlatform } from '~/kit/host';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { useRouter } from '~/kit/navigation/useRouter';

/**
 * Returns a function that goes back: to the screen before, or else out of the chat. In browsers the
 * first screen goes to `fallbackUrl`, a path of the web app. Android's back button does the same.
 */
export function useNavigateBack({ fallbackUrl }: { fallbackUrl?: string } = {}) {
  const navigation = useContext(NavigationContext);
  const router = useRouter();

  function goBack() {
    if (navigation?.canGoBack()) navigation.goBack();
    else if (hostPlatform !== 'web') dismissHostedModal();
    else if (fallbackUrl) router.push(fallbackUrl);
    else history.back();
  }

  useBackButton(true, () => {
    if (navigation && !navigation.isFocused()) return false;
    goBack();
  });

  return goBack;
}
