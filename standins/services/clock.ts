const units: Record<string, number> = { s: 1, m: 60, h: 3600, d: 86_400 };
const sundayService = 16; // o'clock, UTC

/**
 * Fixtures say in words when something is that must always look fresh: `now`,
 * `now+20m`, `now-3d` (s, m, h or d), or `sunday-2` and `sunday+1`, the service two
 * weeks before the latest one and the next one. Any other text comes back unchanged.
 */
export function resolveTime(text: string): string {
  const sunday = /^sunday([+-]\d+)$/.exec(text);
  if (sunday) {
    const time = new Date();
    time.setUTCHours(time.getUTCHours() - sundayService);
    time.setUTCDate(time.getUTCDate() - time.getUTCDay() + 7 * Number(sunday[1]));
    time.setUTCHours(sundayService, 0, 0, 0);
    return toText(time);
  }
  const near = /^now(?:([+-]\d+)([smhd]))?$/.exec(text);
  if (near)
    return toText(new Date(Date.now() + Number(near[1] ?? 0) * (units[near[2]] ?? 0) * 1000));
  return text;
}

const toText = (time: Date) => time.toISOString().replace(/\.\d+Z$/, 'Z');
