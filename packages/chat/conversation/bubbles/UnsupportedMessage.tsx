import { useTranslation } from 'react-i18next';

import { KitText } from '~/kit/KitComponents';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { Card } from './Card';

/** For kinds of messages that only newer versions of the app know. */
export function UnsupportedMessage() {
  const { t } = useTranslation('messaging');
  const colors = useSchemeColors();
  return (
    <Card>
      <KitText semiBold color={colors.text}>
        {t('unsupportedMessageType')}
      </KitText>
      <KitText fontSize={14}>{t('thisMessageTypeIsNotSupportedAtThisTime')}</KitText>
    </Card>
  );
}
