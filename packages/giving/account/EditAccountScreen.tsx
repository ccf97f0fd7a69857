/*
 * Shows the account page with a single line of text, which AccountPage replaces with the log-in
 * request for visitors who aren't signed in.
 */
import { useTranslation } from 'react-i18next';

import { useDocumentTitle } from '~/kit/hooks/useDocumentTitle';
import { KitText } from '~/kit/KitComponents';

import { AccountPage } from './AccountPage';

export function EditAccountScreen() {
  const { t } = useTranslation('giving');
  useDocumentTitle(t('headerTitle'), t('editAccount'));
  return (
    <AccountPage>
      <KitText>{t('editAccount')}</KitText>
    </AccountPage>
  );
}
