/**
 * The error of a failed request. `message` is a text that the service wrote for users. Without one,
 * screens show a text of their own.
 */
export interface ServiceError {
  status: number;
  message?: string;
  data: any;
  /** Set if a network has answered in the service's place. */
  isFromNetwork?: boolean;
}

/** Whether a body is a web page. No service of the platform sends one. */
export const isWebPage = (body: string) => /^\s*</.test(body);

function isJson(body: string) {
  if (/^\s*[[{"]/.test(body)) return true; // also if the connection was lost before its end
  try {
    JSON.parse(body);
    return true;
  } catch {
    return false;
  }
}

/**
 * Whether the body of a failed response comes from a network in the service's place, such as a school's
 * filter or a gateway. The platform's services say in JSON that they refuse access or have no such
 * record. Their other failures can be plain text, such as a 401 for a token that has ended.
 */
export const isNetworkAnswer = (status: number, body: string) =>
  isWebPage(body) || (isMissing({ status }) && body.trim() !== '' && !isJson(body));

type Answer = Pick<Partial<ServiceError>, 'status' | 'isFromNetwork'>;

/**
 * What a failure means. These are true only for an answer of the service itself: after that of a network,
 * nobody may be signed out, and nothing be given up or called missing.
 */
const hasOwnStatus =
  (...statuses: number[]) =>
  ({ status, isFromNetwork }: Answer = {}) =>
    statuses.includes(status!) && !isFromNetwork;

/** Whether there is no such record. */
export const isNotFound = hasOwnStatus(404);

/** Whether there is no such record for this user. */
export const isMissing = hasOwnStatus(403, 404);

/** Whether the service wants another token. */
export const isUnauthorized = hasOwnStatus(401);

/** Whether the service refuses access. */
export const isRefused = hasOwnStatus(401, 403);

/** Whether the same request would fail again: there is no access, or no such record. */
export const isFinal = hasOwnStatus(401, 403, 404);

/** Whether the same request may work later: the service has too much to do, has failed, or can't be reached. */
export const isTemporary = ({ status = 0, isFromNetwork }: Answer) =>
  status === 0 || status === 429 || status >= 500 || Boolean(isFromNetwork);

function messageIn(document: any): string | undefined {
  const message = Array.isArray(document?.errors)
    ? document.errors[0]?.detail
    : document?.error_description;
  return typeof message === 'string' && message ? message : undefined;
}

/** Reads a failed response whose body has not been read yet. Never rejects. */
export async function handleErrorResponse(response: Response): Promise<ServiceError> {
  const { status } = response;
  let text = '';
  let data: any = null;
  try {
    text = await response.text();
    data = JSON.parse(text);
  } catch {
    // not JSON, such as a proxy's error page, or the connection broke
  }
  const isFromNetwork = isNetworkAnswer(status, text);
  return { status, message: messageIn(data), data, ...(isFromNetwork && { isFromNetwork }) };
}

/** Reads a failed response of our own service layer. */
export const handleHttpErrorResponse = (response: {
  status?: number;
  errorBody?: any;
  isFromNetwork?: boolean;
}): ServiceError => ({
  status: response.status ?? 0,
  message: messageIn(response.errorBody),
  data: response.errorBody ?? null,
  ...(response.isFromNetwork && { isFromNetwork: true }),
});
