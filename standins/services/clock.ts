const secondsPerUnit: Record<string, number> = { s: 1, m: 60, h: 3600, d: 86_400 };
const sundayServiceHour = 16; // UTC

/**
 * Replaces the relative times of fixtures with ISO timestamps, so that the data never looks old:
 * - `now`, `now+20m`, `now-3d` (units: s, m, h, d);
 * - `sunday-0` is the latest Sunday service, `sunday-2` is two weeks before it, and `sunday+1` is
 *   the next one.
 *
 * Returns any other text unchanged.
 */
export function resolveTime(text: string): string {
  const sunday = /^sunday([+-]\d+)$/.exec(text);
  if (sunday) {
    const time = new Date();
    time.setUTCHours(time.getUTCHours() - sundayServiceHour);
    time.setUTCDate(time.getUTCDate() - time.getUTCDay() + 7 * Number(sunday[1]));
    time.setUTCHours(sundayServiceHour, 0, 0, 0);
    return toText(time);
  }
  const now = /^now(?:([+-]\d+)([smhd]))?$/.exec(text);
  if (now)
    return toText(
      new Date(Date.now() + Number(now[1] ?? 0) * (secondsPerUnit[now[2]] ?? 0) * 1000),
    );
  return text;
}

const toText = (time: Date) => time.toISOString().replace(/\.\d+Z$/, 'Z');
