import { useTranslation } from 'react-i18next';

import { KitText } from '~/kit/KitComponents';

import { AccountPage } from './AccountPage';

export function EditAccountScreen() {
  const { t } = useTranslation('giving');
  return (
    <AccountPage title={t('editAccount')}>
      <KitText>{t('editAccount')}</KitText>
    </AccountPage>
  );
}
