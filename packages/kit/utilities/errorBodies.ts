/**
 * What a service says of a failed request. `message` is only ever a sentence that the service wrote
 * for people; without one a screen shows its own text.
 */
export interface ServiceError {
  status: number;
  message?: string;
  data: any;
}

function messageIn(document: any): string | undefined {
  const message = Array.isArray(document?.errors)
    ? document.errors[0]?.detail
    : document?.error_description;
  return typeof message === 'string' && message ? message : undefined;
}

/** Reads a failed response whose body has not been read yet. Never rejects. */
export async function handleErrorResponse(response: Response): Promise<ServiceError> {
  let data: any = null;
  try {
    data = JSON.parse(await response.text());
  } catch {
    // a proxy's page, or a connection that ended midway
  }
  return { status: response.status, message: messageIn(data), data };
}

/** Reads the failure of a request that went through our own service layer. */
export const handleHttpErrorResponse = (response: {
  status?: number;
  errorBody?: any;
}): ServiceError => ({
  status: response.status ?? 0,
  message: messageIn(response.errorBody),
  data: response.errorBody ?? null,
});
