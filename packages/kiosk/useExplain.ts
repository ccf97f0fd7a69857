import { useTranslation } from 'react-i18next';

import type { ServiceResponse } from '~/service/ServiceResponse';

/** A search that has failed is explained in other words than a record that couldn't be saved. */
export type Answer<Body> = ServiceResponse<Body> & { isSearch?: boolean };

const exception = 550;

/** Says what has failed, with the status for the staff. */
export function useExplain() {
  const { t } = useTranslation('check-in');
  return ({ status = exception, isSearch }: Answer<unknown>) =>
    t(isSearch ? 'textErrorOccurredSearching' : 'textErrorUnableToSave', { code: status });
}
