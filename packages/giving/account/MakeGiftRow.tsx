/*
 * Offers a row that leads to the main giving route, which is built from the organisation's custom
 * path on each press, so that the donor stays within that organisation's pages.
 */
import { useTranslation } from 'react-i18next';

import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';

import { buildWebRoutes } from '../Routes';
import { AddRow } from './AddRow';

/** Opens the page on which people give. */
export function MakeGiftRow() {
  const { t } = useTranslation('giving');
  const { url } = useShellContext();
  const router = useRouter();
  return (
    <AddRow
      title={t('textMakeAGift')}
      subtitle={t('accountMenuItemSubtitle')}
      onPress={() => router.push(buildWebRoutes(url.customPath).main)}
    />
  );
}
