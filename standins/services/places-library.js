// The part of the outside library for places that the app uses. It runs in browsers.
{
  const { origin, searchParams } = new URL(document.currentScript.src);

  const get = async path => {
    const response = await fetch(`${origin}/places/${path}`);
    if (!response.ok) throw new Error(`${response.status}`);
    return response.json();
  };

  /** Reports the answer as the real library does: with `null` and a status after a failure. */
  const report = (request, callback) =>
    request.then(
      body => callback(body, 'OK'),
      () => callback(null, 'UNKNOWN_ERROR'),
    );

  class AutocompleteService {
    getPlacePredictions({ input }, callback) {
      report(get(`predictions?${new URLSearchParams({ input })}`), callback);
    }
  }

  class PlacesService {
    getDetails({ placeId }, callback) {
      report(get(`details/${encodeURIComponent(placeId)}`), callback);
    }
  }

  class AutocompleteSessionToken {}

  const places = { AutocompleteService, AutocompleteSessionToken, PlacesService };
  window.google = { maps: { places } };
  if (searchParams.get('key')) window[searchParams.get('callback')]();
  else window.gm_authFailure?.();
}
