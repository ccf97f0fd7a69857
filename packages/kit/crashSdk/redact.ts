import type { Breadcrumb, Event } from '@sentry/react-native';

const redacted = '[Redacted]';

/** The query and the fragment of a URL. They may contain access tokens, one-time codes or names. */
const queries = /[?#][^\s"'<>]*=[^\s"'<>]*/g;

const jsonWebTokens = /\beyJ[\w-]+\.[\w-]+\.[\w-]+/g;

/** A token outside a URL, in a form or in JSON: `access_token=…`, `"tov_token":"…"`. */
const namedTokens = /(\w*token(?:=|"\s*:\s*"))[^\s&"'<>]+/gi;

const redactText = (text: string) =>
  text.replace(queries, '').replace(jsonWebTokens, redacted).replace(namedTokens, `$1${redacted}`);

/** Redacts every text in a value. Only lists and plain objects are searched. */
function redactValue<T>(value: T): T;
function redactValue(value: unknown): unknown {
  if (typeof value === 'string') return redactText(value);
  if (Array.isArray(value)) return value.map(redactValue);
  const isPlain = value && Object.getPrototypeOf(value) === Object.prototype;
  if (!isPlain) return value;
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, redactValue(part)]));
}

/** Removes secrets from the report of an error or a trace. */
export function redactEvent<T extends Event>({ sdkProcessingMetadata, ...event }: T): T {
  // the SDK doesn't send this metadata, which contains circular references
  return { ...redactValue(event), sdkProcessingMetadata } as T;
}

function mentionsToken(data: unknown) {
  try {
    return /token/i.test(JSON.stringify(data));
  } catch {
    return true; // it can't be read, so it may contain one
  }
}

/** Removes secrets from a breadcrumb before the SDK stores it. */
export function redactBreadcrumb(breadcrumb: Breadcrumb): Breadcrumb {
  const { data, message } = breadcrumb;
  return {
    ...breadcrumb,
    ...(message && { message: mentionsToken(message) ? redacted : redactText(message) }),
    ...(data && {
      data: mentionsToken(data) ? { arguments: redacted, logger: data.logger } : redactValue(data),
    }),
  };
}
