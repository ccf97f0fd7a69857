/** What the promise brings, or nothing when that takes longer. */
export async function within<Value>(ms: number, promise: Promise<Value> | undefined) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const end = new Promise<undefined>(resolve => {
    timer = setTimeout(resolve, ms);
  });
  try {
    return await Promise.race([promise, end]);
  } finally {
    clearTimeout(timer);
  }
}
