/**
 * In development, shows errors on the page with their file and line, and hides them when they are
 * fixed. The box is Expo's. The functions below add what it lacks.
 */
if (__DEV__) {
  require('@expo/metro-runtime');
  require('@expo/log-box/lib').setupLogBox();
  addSourceUrls();
  watchBuildErrors();
}

/** True after a script failed to build while the page loaded: then no hot update will bring it. */
let isScriptMissing = false;

/**
 * Expo evaluates the text of scripts that load later. Without a source URL in that text, stack traces
 * name Expo's file in place of ours.
 */
function addSourceUrls() {
  const originalFetch = window.fetch.bind(window);
  window.fetch = async (...request) => {
    const response = await originalFetch(...request);
    if (!response.url.includes('modulesOnly=true')) return response;
    if (!response.ok) {
      isScriptMissing = true;
      return response;
    }
    return new Response(`${await response.text()}\n//# sourceURL=${response.url}`, response);
  };
}

/** Thrown by Expo when a changed file does not build. */
interface BuildError extends Error {
  originalMessage: string;
}

/**
 * The box hides a build error when the next hot update changes something. Undoing a typo changes
 * nothing, so this hides the error after any file change that builds.
 */
function watchBuildErrors() {
  let hasBuildError = false;
  let lastErrorAt = 0;
  addEventListener('error', ({ error }: { error?: BuildError }) => {
    if (!error?.originalMessage) return;
    hasBuildError = true;
    lastErrorAt = Date.now();
    // the box only finds the file and line in a message that starts like this
    error.originalMessage = error.originalMessage.replace(
      /^TransformError: \w*Error: /,
      'SyntaxError: ',
    );
  });

  const socket = new WebSocket(`${location.origin.replace('http', 'ws')}/hot`);
  socket.onopen = () => {
    const { src } = document.querySelector<HTMLScriptElement>('script[src*=".bundle"]')!;
    socket.send(JSON.stringify({ type: 'register-entrypoints', entryPoints: [src] }));
  };
  socket.onmessage = ({ data }) => {
    const { type, body } = JSON.parse(data);
    if (type !== 'update-done' || !body?.changeId) return;
    const changedAt = Date.now();
    // a build error of the same change arrives shortly before or after this message
    setTimeout(() => {
      if (isScriptMissing) location.reload();
      if (!hasBuildError || lastErrorAt > changedAt - 100) return;
      hasBuildError = false;
      (globalThis as { __expo_dev_resetErrors?(): void }).__expo_dev_resetErrors?.();
    }, 500);
  };
}
