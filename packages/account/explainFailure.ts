import { handleHttpErrorResponse } from '~/kit/utilities/failures';
import { capitalizeFirstLetter } from '~/kit/utilities/text';
import type { ServiceResponse } from '~/service/ServiceResponse';

/** Why the service has refused a change, in its own words, or else the given message. */
export function explainFailure(response: ServiceResponse, message: string) {
  const { status, message: reason } = handleHttpErrorResponse(response);
  // what a broken service says is not meant for users, such as "Service Unavailable"
  return (status < 500 && capitalizeFirstLetter(reason)) || message;
}
