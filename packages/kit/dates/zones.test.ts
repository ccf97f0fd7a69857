/*
 * Compares the app's own time zone data with the library's complete set, sampling each zone weekly
 * from 2000 to 2038.
 */
import complete from 'moment-timezone/data/packed/latest.json';
import moment from 'moment-timezone/moment-timezone';

import '.';

/** The abbreviations and UTC offsets of each zone, in their order since 2000. */
function readClocks() {
  const clocks: Record<string, string[]> = {};
  for (const name of moment.tz.names()) {
    const zone = moment.tz.zone(name)!;
    const shown: string[] = [];
    for (let time = Date.UTC(2000, 0, 2); time < Date.UTC(2038, 0); time += 7 * 86_400_000) {
      const clock = `${zone.abbr(time)} ${zone.utcOffset(time)}`;
      if (clock !== shown.at(-1)) shown.push(clock);
    }
    clocks[name] = shown;
  }
  return clocks;
}

test('the time zones match those of the library (scripts/timeZones.ts updates them)', () => {
  // Must be read first: both sets load into the same `moment`, where the complete one replaces
  // ours.
  const ours = readClocks();
  moment.tz.load(complete);
  expect(ours).toEqual(readClocks());
});
