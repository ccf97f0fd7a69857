/**
 * The SDK also reports a failure when only the response was lost. This sends a change again that makes no
 * difference the second time.
 */
export const repeatOnce = <Response>(request: () => Promise<Response>) =>
  request().catch(() => request());
