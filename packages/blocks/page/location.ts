interface Position {
  latitude: number;
  longitude: number;
}

/** Whether an address has places for where the user is. */
export const isLocationBased = (url = '') => url.includes('{lat}') && url.includes('{lng}');

export const fillPosition = (url: string, { latitude, longitude }: Position) =>
  url.replace('{lat}', `${latitude}`).replace('{lng}', `${longitude}`);
