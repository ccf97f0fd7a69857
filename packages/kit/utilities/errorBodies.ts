/**
 * The error of a failed request. `message` is a text that the service wrote for users. Without one,
 * screens show a text of their own.
 */
export interface ServiceError {
  status: number;
  message?: string;
  data: any;
  /** Set if the body was a web page, which a network may have sent in the service's place. */
  isWebPage?: boolean;
}

/** Whether the service itself says that there is no such record. A network can answer with a 404, too. */
export const isNotFound = ({ status, isWebPage }: Partial<ServiceError>) =>
  status === 404 && !isWebPage;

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
    // not JSON, such as a proxy's error page, or the connection broke
  }
  return { status: response.status, message: messageIn(data), data };
}

/** Reads a failed response of our own service layer. */
export const handleHttpErrorResponse = (response: {
  status?: number;
  errorBody?: any;
  isWebPage?: boolean;
}): ServiceError => ({
  status: response.status ?? 0,
  message: messageIn(response.errorBody),
  data: response.errorBody ?? null,
  ...(response.isWebPage && { isWebPage: true }),
});
