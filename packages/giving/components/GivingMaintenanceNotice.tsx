/*
 * Shows an icon, a heading, a short text and a button that opens the status page from the
 * settings. It takes no props and loads no giving data, so it can be rendered without a terminal
 * or funds. The content scrolls, which keeps the button within reach on low screens and with large
 * fonts.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';

import settings from '#settings';

import { KitButton, KitContainer, KitIcon, KitText } from '~/kit/KitComponents';
import { openAddress } from '~/kit/openAddress';
import { KitSpacing } from '~/kit/tokens';

import { WhitePage } from './WhitePage';

/** Replaces the giving page during maintenance. */
export function GivingMaintenanceNotice() {
  const { t } = useTranslation('giving');
  return (
    <WhitePage>
      <ScrollView>
        <KitContainer size="m" style={styles.notice}>
          <KitIcon name="cone" size={44} />
          <KitText h1 center role="heading" aria-level={1}>
            {t('maintenance.header')}
          </KitText>
          <KitText center>{t('maintenance.text')}</KitText>
          <KitButton
            title={t('maintenance.linkText')}
            onPress={() => void openAddress(settings.statusPage)}
          />
        </KitContainer>
      </ScrollView>
    </WhitePage>
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: KitSpacing.l, paddingVertical: KitSpacing.xxxl },
});
