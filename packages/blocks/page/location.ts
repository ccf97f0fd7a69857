interface Position {
  latitude: number;
  longitude: number;
}

/** Whether a URL has placeholders for the user's location. */
export const isLocationBased = (url = '') => url.includes('{lat}') && url.includes('{lng}');

export const fillPosition = (url: string, { latitude, longitude }: Position) =>
  url.replace('{lat}', `${latitude}`).replace('{lng}', `${longitude}`);
