/** Resolves like the promise, or with undefined if that takes longer than `ms` milliseconds. */
export async function within<Value>(ms: number, promise: Promise<Value> | undefined) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<undefined>(resolve => {
    timer = setTimeout(resolve, ms);
  });
  try {
    return await Promise.race([promise, timeout]);
  } finally {
    clearTimeout(timer);
  }
}
