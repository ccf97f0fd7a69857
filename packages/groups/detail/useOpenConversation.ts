import { getShortChannelUrl } from '~/chatCore/channelText';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { dispatchAction } from '~/kit/NativeHelpers';
import { useRouter } from '~/kit/navigation/useRouter';
import { openAddress } from '~/kit/openAddress';
import { useShellContext } from '~/kit/ShellContext';
import { isWithinIframe } from '~/kit/utilities/frame';

/** How long the closing page takes. Until then the shell can't open another one. */
const closingMs = hostPlatform === 'ios' ? 1000 : 400;

/** Returns a function that leaves the page for a conversation. `url` is the full url of its channel. */
export function useOpenConversation(url?: string) {
  const { appKey } = useShellContext().app;
  const { back } = useRouter();
  if (!url) return undefined;

  function openInBrowser() {
    const path = [appKey, 'channels', getShortChannelUrl(url)].map(encodeURIComponent).join('/');
    void openAddress(`${getEnvironment().host}/${path}`, { inNewTab: isWithinIframe() });
  }

  function openInShell() {
    const moduleCommand = {
      name: 'navigate_group_channel',
      chat_client_channel_id: url,
      require_login: true,
    };
    const authProviderId = QUENTERRA_AUTH_PROVIDER_ID;
    setTimeout(() => dispatchAction({ handler: 'chat', authProviderId, moduleCommand }), closingMs);
    back();
  }

  return hostPlatform === 'web' ? openInBrowser : openInShell;
}
