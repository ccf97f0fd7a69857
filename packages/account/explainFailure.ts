import { handleHttpErrorResponse } from '~/kit/utilities/errorBodies';
import { capitalizeFirstLetter } from '~/kit/utilities/text';
import type { ServiceResponse } from '~/service/ServiceResponse';

/** The service's own message for the user, or else the given one. */
export const explainFailure = (response: ServiceResponse, message: string) =>
  capitalizeFirstLetter(handleHttpErrorResponse(response).message) || message;
