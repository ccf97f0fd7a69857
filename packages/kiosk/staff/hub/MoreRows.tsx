import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import settings from '#settings';

import { KitCopyrightLogo } from '~/kit/KitComponents';
import { openAddress } from '~/kit/openAddress';
import { KitSpacing } from '~/kit/tokens';

import { useKioskContext } from '../../KioskContext';
import { HubHeading, HubRow } from './HubRow';

export function MoreRows() {
  const { t } = useTranslation('check-in');
  // The kind of kiosk matters only for feedback. With a check-in station, or with no kiosk chosen
  // yet, the optional chain fails the comparison and the section has just help and the logo.
  const { selectedKiosk } = useKioskContext();
  return (
    <>
      <HubHeading>{t('titleMore')}</HubHeading>
      <HubRow
        icon="help"
        title={t('textHelp')}
        subtitle={t('textGetTechnicalSupport')}
        onPress={() => void openAddress(settings.supportPage)}
      />
      {selectedKiosk?.kiosk_type === 'kiosk-config' && (
        <HubRow
          icon="message"
          title={t('textFeedback')}
          subtitle={t('textProvideFeedback')}
          onPress={() => void openAddress(settings.feedbackForm)}
        />
      )}
      <KitCopyrightLogo linkToWebsite showDebug viewStyle={styles.logo} />
    </>
  );
}

const styles = StyleSheet.create({ logo: { marginVertical: KitSpacing.xxxl } });
