import { logError } from '~/kit/crashReporter';
import type { ServiceError } from '~/kit/utilities/errorBodies';

const tooManyRequests = 429;

/** Reports what the service refused, unless people were merely too fast. */
export function reportFailure({ status, data }: ServiceError, label: string) {
  if (status >= 400 && status !== tooManyRequests) logError(data, { tags: { label } });
}
