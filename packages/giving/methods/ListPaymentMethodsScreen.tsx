/*
 * Puts the list of saved methods into the account's page frame. It passes its own path as the
 * return path, so a donor who had to visit a bank's website comes back to this list.
 */
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { useShellContext } from '~/kit/ShellContext';

import { AccountPage } from '../account/AccountPage';
import { buildWebRoutes } from '../Routes';
import { SavedMethods } from './SavedMethods';

/** The page of the donor's saved cards and bank accounts. */
export function ListPaymentMethodsScreen() {
  const { t } = useTranslation('giving');
  const { url } = useShellContext();
  return (
    <AccountPage title={t('pageTitlePaymentMethods')} heading={t('paymentMethods')}>
      <View>
        <SavedMethods returnPath={buildWebRoutes(url.customPath).listPaymentMethods} />
      </View>
    </AccountPage>
  );
}
