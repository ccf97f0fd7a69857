import { useTranslation } from 'react-i18next';

import { SearchEmptyState } from './SearchEmptyState';

/** Shown when a search has found nothing. */
export function NoResults() {
  const { t } = useTranslation('search');
  return (
    <SearchEmptyState
      icon="search"
      title={t('noResultsTitle_default')}
      description={t('noResultsSubtitle_default')}
    />
  );
}
