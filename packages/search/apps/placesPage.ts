import settings from '#settings';

import { getEnvironment } from '~/kit/environment';

/** How long the page waits before it loads the library again after a failure. */
const retryMs = 5000;

/** Markup that can't end the script which contains it. */
const inScript = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c');

/** Shows the last line of the log, also errors of the library. */
const visibleLog = `
    function log(...parts) {
      const texts = parts.map(part => (typeof part === 'string' ? part : JSON.stringify(part)));
      document.body.textContent = texts.join(' ');
    }
    console.error = error => log('Error: ', error);`;

/**
 * A page with the library for places, which runs only in browsers. It posts `{ type, input, … }`: the
 * type is "initialize" when the library is ready, "places" or "geometry". For developers it has a log.
 */
export function getPlacesPage(isForDevelopers = false) {
  const { googleMapsKey, googleMapsKeyDev } = getEnvironment();
  const query = new URLSearchParams({
    key: (isForDevelopers ? googleMapsKeyDev : googleMapsKey) ?? '',
    libraries: 'places',
    callback: 'initialize',
  });
  return `<script>${isForDevelopers ? visibleLog : 'const log = () => {};'}
    let places, details, sessionToken;
    let isRefused = false;

    /** The library calls this if it doesn't accept the key. */
    function gm_authFailure() {
      isRefused = true;
      log('WebView:places:api_error:', 'Missing or invalid API Key');
    }

    function initialize() {
      if (isRefused) return;
      log('WebView:initialize:started');
      const library = google.maps.places;
      places = new library.AutocompleteService();
      sessionToken = new library.AutocompleteSessionToken();
      details = new library.PlacesService(document.createElement('div'));
      postToApp({ type: 'initialize' });
      log('WebView:initialize:finished');
    }

    function emitPlacesForInput(input) {
      if (isRefused || !places) return;
      places.getPlacePredictions({ input, types: ['geocode'], sessionToken }, (found, status) => {
        if (!found && status !== 'ZERO_RESULTS') return log('WebView:places:response:error:', status);
        const list = (found ?? []).map(({ description, place_id }) => ({ description, place_id }));
        postToApp({ type: 'places', input, places: list });
        log('WebView:places:response:success:', list);
      });
    }

    function emitGeometryForInput(input) {
      details?.getDetails({ placeId: input, fields: ['place_id', 'geometry'] }, place => {
        log('WebView:places:geometryCallback:', place);
        const location = place?.geometry?.location;
        if (location)
          postToApp({ type: 'geometry', input, geometry: JSON.parse(JSON.stringify(location)) });
      });
    }

    function load() {
      const script = document.createElement('script');
      script.src = ${inScript(`${settings.placesScript}?${query}`)};
      script.onerror = () => {
        script.remove();
        setTimeout(load, ${retryMs});
      };
      document.head.append(script);
    }
    load();
  </script>`;
}
