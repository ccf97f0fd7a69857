import type { Breadcrumb, Event } from '@sentry/react-native';

const hidden = '[Redacted]';

/** What follows an address. It may hold tokens, one-time codes and names. */
const queries = /[?#][^\s"'<>]*=[^\s"'<>]*/g;

const tokens = /\beyJ[\w-]+\.[\w-]+\.[\w-]+/g;

const redactText = (text: string) => text.replace(queries, '').replace(tokens, hidden);

function redactAll<T>(value: T): T;
function redactAll(value: unknown): unknown {
  if (typeof value === 'string') return redactText(value);
  if (Array.isArray(value)) return value.map(redactAll);
  if (typeof value !== 'object' || !value) return value;
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, redactAll(part)]));
}

/** A report about an error or a trace, without what is nobody's business. */
export function redactEvent<T extends Event>({ sdkProcessingMetadata, ...event }: T): T {
  // the metadata stays in the process, and refers to all the SDK has
  return { ...redactAll(event), sdkProcessingMetadata } as T;
}

function mentionsToken(data: unknown) {
  try {
    return /token/i.test(JSON.stringify(data));
  } catch {
    return true; // nobody knows
  }
}

/** What happened before an error, as it is kept until there is one. */
export function redactBreadcrumb(breadcrumb: Breadcrumb): Breadcrumb {
  const { data, message } = breadcrumb;
  return {
    ...breadcrumb,
    ...(message && { message: mentionsToken(message) ? hidden : redactText(message) }),
    ...(data && {
      data: mentionsToken(data)
        ? { arguments: hidden, logger: data.logger }
        : Object.fromEntries(
            Object.entries(data).map(([name, part]) => [
              name,
              typeof part === 'string' ? redactText(part) : part,
            ]),
          ),
    }),
  };
}
