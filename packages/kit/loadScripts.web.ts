/** In `sessionStorage`: the time when this page was last reloaded for new scripts. */
const reloadedAt = 'keld:reloaded';

/** A page that reloads again and again could not be used at all. */
const minReloadMs = 60_000;

/** Returns false if the page has only just been reloaded, which has not helped then. */
function reloadPage() {
  if (Date.now() - Number(sessionStorage.getItem(reloadedAt)) < minReloadMs) return false;
  sessionStorage.setItem(reloadedAt, String(Date.now()));
  location.reload();
  return true;
}

/**
 * Loads scripts with `import()`, and rejects if there is no connection. After a new release the server
 * may no longer have the scripts of an open page. Then this reloads the page, and never resolves.
 */
export async function loadScripts<Module>(load: () => Promise<Module>): Promise<Module> {
  try {
    return await load();
  } catch (error) {
    const url = (error as { request?: string }).request ?? location.href;
    // the status is 0 for scripts from another server
    const response = await fetch(url, { method: 'HEAD', mode: 'no-cors', cache: 'no-store' }).catch(
      () => undefined,
    );
    if (!response || response.status >= 500) throw error;
    try {
      return await load(); // the connection is back
    } catch {
      if (!reloadPage()) throw error;
      return new Promise(() => {});
    }
  }
}
