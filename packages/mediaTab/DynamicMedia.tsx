/*
 * Wraps the media tab in the app root, so that launch properties and the tab's own settings can
 * arrive together in one flat props object.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { AppRoot } from '~/app/AppRoot';
import type { LaunchProps } from '~/app/LaunchProps';
import { KitText } from '~/kit/KitComponents';
import { NativeTopBarStyle } from '~/kit/ShellAction';
import { KitColors } from '~/kit/tokens';

import { MediaTabScreen, type MediaTabScreenProps } from './MediaTabScreen';

interface DynamicMediaProps extends LaunchProps, Partial<MediaTabScreenProps> {
  nativeEventKey?: string;
}

/** The root "DynamicMedia": a tab with the church's media, always in dark colours. */
export function DynamicMedia({ listId, ...props }: DynamicMediaProps) {
  const { t } = useTranslation('dynamicMedia');
  // An empty id counts as missing too. This message is rendered outside AppRoot, so it can't use
  // anything that AppRoot provides.
  if (!listId) {
    return (
      <View style={[styles.screen, styles.centred]}>
        <KitText white center>
          {t('missingListIdError')}
        </KitText>
      </View>
    );
  }
  // Hidden stands before the spread, so a caller's value replaces it, while theme and listId come
  // later and can't be overridden.
  return (
    <AppRoot {...props} theme="dark">
      <View style={styles.screen}>
        <MediaTabScreen onScrollTopBarStyle={NativeTopBarStyle.Hidden} {...props} listId={listId} />
      </View>
    </AppRoot>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: KitColors.N1000 },
  centred: { justifyContent: 'center', padding: 24 },
});
