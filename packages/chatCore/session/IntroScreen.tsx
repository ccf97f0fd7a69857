/*
 * Renders the blocks of `whatsNewPageData` as a page, with one button below it. The button starts
 * two saves on the device and goes back through the `navigation` object that the parent hands in.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';

import { BlockPageApp } from '~/blocks/page/BlockPageApp';
import { KitButton } from '~/kit/KitComponents';
import { NativeTopBarStyle } from '~/kit/ShellAction';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { saveIntroPresentedToDevice, saveKeldVersion } from '../deviceStorage';
import { appKeySelector } from '../store/chatSelectors';
import { whatsNewPageData } from './whatsNewPageData';

/** What is new in the chat. "Continue" closes it for good. */
export default function IntroScreen({ navigation }: { navigation: { goBack(): void } }) {
  const { t } = useTranslation('common');
  const appKey = useSelector(appKeySelector);

  function close() {
    // Nothing waits for the saves, so a slow device doesn't hold the page open. They start
    // together, and a failure of one doesn't stop the other. The `catch` keeps a failed save from
    // becoming an unhandled rejection.
    void Promise.all([saveIntroPresentedToDevice(true), saveKeldVersion()]).catch(() => {});
    navigation.goBack();
  }

  return (
    <SafeAreaView style={styles.screen}>
      <BlockPageApp
        appKey={appKey}
        data={{ blocks: whatsNewPageData }}
        theme="light"
        topBarStyle={NativeTopBarStyle.Default}
      />
      <KitButton title={t('buttonTitleContinue')} onPress={close} style={styles.button} />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', backgroundColor: KitColors.N0 },
  button: { margin: KitSpacing.xl },
});
