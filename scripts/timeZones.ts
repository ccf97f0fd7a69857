/**
 * Writes `packages/kit/dates/zones.json`: the time zones of the date library since 2000. Older
 * changes are three quarters of its data. Run it after an update of the library:
 * `node_modules/.bin/node scripts/timeZones.ts`.
 */
import { writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import path from 'node:path';

import { root } from './project.ts';

const require = createRequire(import.meta.url);
const all = require('moment-timezone/data/packed/latest.json');
const { tz } = require('moment-timezone/moment-timezone-utils');

const sinceThen = (zone: string) => tz.filterYears(tz.unpack(zone), 2000, 2037);
// zones with equal offsets since then become one zone with several names
const { version, zones, links } = tz.createLinks({ ...all, zones: all.zones.map(sinceThen) });

// the library does not follow a link to another link
const leads = new Map<string, string>(links.map((link: string) => link.split('|').reverse()));
const leadOf = (name: string): string => (leads.has(name) ? leadOf(leads.get(name)!) : name);
const direct = [...leads.keys()].map(name => `${leadOf(name)}|${name}`).toSorted();

const file = path.join(root, 'packages/kit/dates/zones.json');
writeFileSync(
  file,
  `${JSON.stringify({ version, zones: zones.map(tz.pack), links: direct }, null, 2)}\n`,
);
