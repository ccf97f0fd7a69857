import type { TFunction } from 'i18next';

import { handleHttpErrorResponse } from '~/kit/utilities/failures';
import { capitalizeFirstLetter } from '~/kit/utilities/text';
import type { ServiceResponse } from '~/service/ServiceResponse';

/** For these statuses the service writes a message for the donor. */
// eslint-disable-next-line no-restricted-syntax -- only an answer of the service has a message
const explainedStatuses = [400, 401, 402, 404, 422, 500];

/**
 * The message for a donor after a failed request: the service's own, or a general one.
 * `moreStatuses` are further statuses for which this request has a message.
 */
export const explainFailure = (
  response: ServiceResponse,
  t: TFunction<'giving'>,
  moreStatuses: number[] = [],
): string =>
  ([...explainedStatuses, ...moreStatuses].includes(response.status!) &&
    capitalizeFirstLetter(handleHttpErrorResponse(response).message)) ||
  t('errorUnknown');
