import { useTranslation } from 'react-i18next';

import type { Answer } from './search/findFamily';

const exception = 550;

/** Says what has failed, with the status for the staff. */
export function useExplain() {
  const { t } = useTranslation('check-in');
  return ({ status = exception, isSearch }: Answer<unknown>) =>
    t(isSearch ? 'textErrorOccurredSearching' : 'textErrorUnableToSave', { code: status });
}
