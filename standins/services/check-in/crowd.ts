/*
 * Makes up families from lists of names: for each last name a household, a parent called Sam and
 * five children, who are all checked in to the same session of one event. The ids derive from the
 * names, and people find their household because both use the id of the last name, so the last
 * names must differ from each other.
 */
import { resolveTime } from '../clock.ts';
import type { Person } from '../people.ts';
import type { CheckIn } from './check-ins.ts';

/** The record in `fixtures/crowd.json`. */
interface Crowd extends Pick<CheckIn, 'event' | 'session'> {
  first_names: string[];
  last_names: string[];
}

const childrenPerFamily = 5;

/** A room full of children, more than one page of any list has. One of them has no household. */
export function createCrowd({ first_names, last_names, event, session }: Crowd) {
  const households = last_names.map(name => ({ id: idOf(name), name, org_key: 'grace' }));
  const parents = last_names.map((last_name, index) => ({
    ...personOf('Sam', last_name),
    household: idOf(last_name),
    household_role: 'parent',
    phone: `+19705550${100 + index}`,
  }));
  const children = last_names.flatMap((last_name, family) =>
    Array.from({ length: childrenPerFamily }, (_, index) => {
      // Runs on through the first names from family to family and starts over at the end. Fewer
      // than five names would give two children of a family the same id.
      const name = first_names[(family * childrenPerFamily + index) % first_names.length];
      const isAlone = family === 0 && index === 0;
      return {
        ...personOf(name, last_name),
        household: isAlone ? undefined : idOf(last_name),
        household_role: 'child',
        date_of_birth: resolveTime(`now-${1500 + 40 * family}d`),
        care_notes: index === 3 ? 'Needs a quiet corner' : undefined,
      };
    }),
  );
  const checkIns = children.map((child, index): CheckIn => {
    // The children stand in blocks of five, so number 7 belongs to family 1, whose shared code is
    // W11C.
    const family = Math.floor(index / childrenPerFamily);
    return {
      id: `${event}-${child.id}-check-in`,
      action_type: 'check-in',
      person: child.id,
      by: parents[family].id,
      created_at: resolveTime(`now-${40 - family}m`),
      label_code: `W${10 + family}C`,
      event,
      session,
    };
  });
  return { households, people: [...parents, ...children], checkIns };
}

const idOf = (name: string) => name.toLowerCase().replaceAll(' ', '-');

function personOf(first_name: string, last_name: string): Person {
  const id = idOf(`${first_name} ${last_name}`);
  return { id, profile_id: `profile-${id}`, first_name, last_name };
}
