import { readdirSync, readFileSync } from 'node:fs';

import { resolveTime } from './clock.ts';
import { merge } from './control/merge.ts';
import { Refusal } from './http/refusal.ts';

const folder = new URL('./fixtures/', import.meta.url);

/** The data of one running copy: what each file in `fixtures/` holds, under the file's name. */
export class Fixtures {
  #kinds = new Map<string, unknown>();

  constructor() {
    for (const file of readdirSync(folder).filter(name => name.endsWith('.json'))) {
      this.#kinds.set(
        file.replace('.json', ''),
        parse(readFileSync(new URL(file, folder), 'utf8')),
      );
    }
  }

  /** The records of a kind. Changing this list or its records changes the data. */
  list<Record extends object>(kind: string): Record[] {
    return this.#read(kind) as Record[];
  }

  /** The record with this id. Without one, the caller gets a 404. */
  find<Record extends { id: string }>(kind: string, id: unknown): Record {
    const record = this.list<Record>(kind).find(candidate => candidate.id === id);
    if (!record) throw new Refusal(404, `There is no ${id} among the ${kind}.`);
    return record;
  }

  /** A kind that is one record, such as settings. */
  one<Record extends object>(kind: string): Record {
    return this.#read(kind) as Record;
  }

  /** Merges `{kind: changes}`, by the rules of `merge`. */
  change(changes: Record<string, unknown>): void {
    const merged = Object.entries(changes).map(([kind, change]) => {
      const before = this.#read(kind);
      if (
        Array.isArray(before) !== Array.isArray(change) ||
        typeof change !== 'object' ||
        change === null
      ) {
        throw new Error(
          `"${kind}" is ${Array.isArray(before) ? 'a list of records' : 'one record'}. Send the same.`,
        );
      }
      return [kind, merge(before, parse(JSON.stringify(change)))] as const;
    });
    for (const [kind, value] of merged) this.#kinds.set(kind, value);
  }

  #read(kind: string): unknown {
    if (!this.#kinds.has(kind)) {
      throw new Error(
        `There is no fixture "${kind}". There are: ${[...this.#kinds.keys()].join(', ')}.`,
      );
    }
    return this.#kinds.get(kind);
  }
}

function parse(json: string): unknown {
  return JSON.parse(json, (_, value) => (typeof value === 'string' ? resolveTime(value) : value));
}
