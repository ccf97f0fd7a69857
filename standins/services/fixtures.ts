import { readdirSync, readFileSync } from 'node:fs';

import { createCrowd } from './check-in/crowd.ts';
import { resolveTime } from './clock.ts';
import { merge } from './control/merge.ts';
import { HttpError } from './http/http-error.ts';

const folder = new URL('./fixtures/', import.meta.url);

interface Weekly {
  id: string;
  weeks?: number;
  event: { id: string; start_at: string };
}

/**
 * The data of the running services. It starts as a copy of the files in `fixtures/`. The `name`
 * parameters are file names without ".json".
 */
export class Fixtures {
  #files = new Map<string, unknown>();

  constructor() {
    for (const file of readdirSync(folder).filter(name => name.endsWith('.json'))) {
      this.#files.set(
        file.replace('.json', ''),
        parse(readFileSync(new URL(file, folder), 'utf8')),
      );
    }
    this.#addCampuses();
    this.#addCrowd();
    this.#addWeeklyAssignments();
  }

  #addCrowd() {
    const { households, people, checkIns } = createCrowd(this.one('crowd'));
    this.list('households').push(...households);
    this.list('people').push(...people);
    this.list('check-ins').push(...checkIns);
  }

  /** A record with `weeks` stands for one assignment in each of so many weeks. */
  #addWeeklyAssignments() {
    const weekMs = 7 * 86_400_000;
    const assignments = this.list<Weekly>('assignments');
    for (const first of assignments.filter(({ weeks }) => weeks)) {
      for (let week = 1; week < first.weeks!; week++) {
        const start = new Date(Date.parse(first.event.start_at) + week * weekMs).toISOString();
        const event = { ...first.event, id: `${first.event.id}-${week}`, start_at: start };
        assignments.push({ ...first, id: `${first.id}-${week}`, event });
      }
    }
  }

  /** Small campuses are like the first member of their network, except for their names and places. */
  #addCampuses() {
    const apps = this.list<{ id: string }>('apps');
    const model = this.find('apps', 'NORTH1');
    apps.push(...this.list<{ id: string }>('campuses').map(campus => ({ ...model, ...campus })));
  }

  /** All records of a file that contains a list. This is no copy: changing it changes the data. */
  list<Record extends object>(name: string): Record[] {
    return this.#read(name) as Record[];
  }

  /** The record with this id. Throws a 404 if there is none. */
  find<Record extends { id: string }>(name: string, id: unknown): Record {
    const record = this.list<Record>(name).find(candidate => candidate.id === id);
    if (!record) throw new HttpError(404, `"${name}" has no record with the id "${id}".`);
    return record;
  }

  /** The content of a file that contains a single record, such as `sign-in`. */
  one<Record extends object>(name: string): Record {
    return this.#read(name) as Record;
  }

  /** Merges changes into the data. They have the form `{name: changes}`, see `merge`. */
  change(changes: Record<string, unknown>): void {
    const merged = Object.entries(changes).map(([name, change]) => {
      const before = this.#read(name);
      if (
        Array.isArray(before) !== Array.isArray(change) ||
        typeof change !== 'object' ||
        change === null
      ) {
        throw new Error(
          `"${name}" must be ${Array.isArray(before) ? 'a list of records' : 'a single record'}.`,
        );
      }
      return [name, merge(before, parse(JSON.stringify(change)))] as const;
    });
    for (const [name, value] of merged) this.#files.set(name, value);
  }

  #read(name: string): unknown {
    if (!this.#files.has(name)) {
      throw new Error(`There is no fixture "${name}". Use: ${[...this.#files.keys()].join(', ')}.`);
    }
    return this.#files.get(name);
  }
}

function parse(json: string): unknown {
  return JSON.parse(json, (_, value) => (typeof value === 'string' ? resolveTime(value) : value));
}
