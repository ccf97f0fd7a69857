import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitAppIcon } from './avatars/KitAppIcon';
import { KitButton } from './buttons/KitButton';
import { hostPlatform } from './host';
import { dispatchAction } from './NativeHelpers';
import { openAddress } from './openAddress';
import { KitText } from './text/KitText';
import { KitColors, KitFontSize, KitSpacing } from './tokens';
import { createDeepLink } from './utilities/links';

const storeTitles = {
  ios: 'openAppStore',
  android: 'openGooglePlayStore',
  kindle: 'openAmazonAppstore',
} as const;

interface KitAppUpdatePromptProps {
  /** The URL of the app's page in the store, encoded with `encodeURIComponent`. */
  appStoreUrl?: string;
  /** For a required update: the prompt can't be dismissed. */
  hardPrompt?: boolean;
  /** URL template of the app's icon, for `parseImageUrl`. */
  imageUrl?: string;
  setIsVisible?(isVisible: boolean): void;
  platform?: string;
}

/** Asks the user to update the app. Render it inside a modal. */
export function KitAppUpdatePrompt(props: KitAppUpdatePromptProps) {
  const { appStoreUrl, hardPrompt, imageUrl, setIsVisible, platform } = props;
  const { t } = useTranslation('common');
  const storeTitle = storeTitles[platform as keyof typeof storeTitles];
  return (
    <View style={styles.prompt}>
      <KitAppIcon size={64} imageUrl={imageUrl} />
      <KitText
        role="heading"
        black
        extraBold
        center
        fontSize={KitFontSize.xxl}
        marginTop={KitSpacing.l}
        marginBottom={6}>
        {t('getTheLatestAppVersion')}
      </KitText>
      {appStoreUrl && storeTitle ? (
        <KitButton
          title={t(storeTitle)}
          color={KitColors.N900}
          textColor={KitColors.N0}
          marginTop={KitSpacing.l}
          style={styles.button}
          onPress={() => openStore(decodeStoreUrl(appStoreUrl))}
        />
      ) : null}
      {hardPrompt ? null : (
        <KitButton
          title={t('dismiss')}
          secondary
          color={KitColors.N100}
          textColor={KitColors.N900}
          marginTop={KitSpacing.l}
          style={styles.button}
          onPress={() => setIsVisible?.(false)}
        />
      )}
    </View>
  );
}

/** A URL with a plain "%" was not encoded. */
export function decodeStoreUrl(url: string) {
  try {
    return decodeURIComponent(url);
  } catch {
    return url;
  }
}

/** On the web a deep link passes the URL to the installed app, which opens the store. */
function openStore(url: string) {
  const action = { handler: 'externalBrowser', url };
  if (hostPlatform === 'web') void openAddress(createDeepLink(action));
  else dispatchAction(action);
}

const styles = StyleSheet.create({
  prompt: {
    alignItems: 'center',
    marginTop: KitSpacing.xxl,
    marginBottom: 14,
    marginHorizontal: KitSpacing.l,
  },
  button: { alignSelf: 'stretch' },
});
