const loads = new Map<string, Promise<void>>();

const addScript = (url: string) =>
  new Promise<void>((resolve, reject) => {
    const script = document.createElement('script');
    script.src = url;
    script.onload = () => resolve();
    script.onerror = () => {
      script.remove();
      reject(new Error(`The script ${url} could not be loaded`));
    };
    document.head.append(script);
  });

/** Adds the script of an outside service to the web page, once. After a failure, the next call tries again. */
export function loadOutsideScript(url: string): Promise<void> {
  const load = loads.get(url) ?? addScript(url);
  loads.set(url, load);
  load.catch(() => loads.delete(url));
  return load;
}
