/*
 * Answers requests for profiles and households from the fixture lists, and lets a kiosk add
 * households and relationships. Reads first narrow the records to what the caller may see, in
 * `visiblePeople` or `visibleHouseholds`, and then leave filtering and embedding to the shared
 * collection helpers. Writes change the fixture lists in place, so the next read shows them. A
 * member is linked by the `household` field of the person, but a guest by a record in
 * `household-relationships`, so the two are gathered in different ways.
 */
import { randomUUID } from 'node:crypto';

import { embedOnly, listResponse, type Resource, totalIfRequested } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { findCaller, type Person } from '../people.ts';
import { findPerson, profileResource, withAccount } from '../profiles.ts';
import { findKioskApp, type Relationship, relationshipsOf, visiblePeople } from './church.ts';

/** A family: a record in `fixtures/households.json`. Its members are in `people.json`. */
interface Household {
  id: string;
  name: string;
  /**
   * Decides which kiosks see the household: it is looked up among the orgs in the kiosk's token.
   */
  org_key: string;
}

/** The other half of the people service: lists of people, and their households. */
export const households: Service = {
  token: 'required',
  routes: {
    'GET /people/v1/profiles': request => listProfiles(request, request.query),

    'POST /people/v1/profile-query': request => {
      const { filters } = readRecord(request.body) as { filters?: Record<string, string>[] };
      const query = new URLSearchParams(request.query);
      // Appending keeps the filters of the URL and allows a field to occur twice. For example, `{
      // field: 'id', value: '7' }` becomes `filter[id]=7`, which is what a GET would have in its
      // URL.
      for (const { field, value } of filters ?? []) query.append(`filter[${field}]`, value);
      return listProfiles(request, query);
    },

    'GET /people/v1/households': request =>
      totalIfRequested(
        listResponse(
          'households',
          visibleHouseholds(request),
          request.query,
          includeOf(request.query),
        ),
        request.headers,
      ),

    'GET /people/v1/households/:id': request => {
      // The search covers only visible households, so one of another church gets the same 404 as
      // one that doesn't exist.
      const household = visibleHouseholds(request).find(({ id }) => id === request.params.id);
      if (!household) throw new HttpError(404, 'There is no such household.');
      return { body: embedOnly(household, includeOf(request.query)) };
    },

    'POST /people/v1/households': request => {
      // The church comes from the kiosk's own app, not from the body, so a kiosk adds households
      // only to its own church.
      const { org_key } = findKioskApp(request);
      const { name, _embedded } = readRecord(request.body) as {
        name?: string;
        _embedded?: { members?: { id: string; household_role: string }[] };
      };
      if (!name) throw new HttpError(422, 'A household needs a name.');
      const id = randomUUID();
      // The people are looked up before anything is stored. If a lookup throws, no half-made
      // household stays behind.
      const members = (_embedded?.members ?? []).map(({ id, household_role }) => ({
        person: findPerson(request, id),
        household_role,
      }));
      request.data.list<Household>('households').push({ id, name, org_key });
      // A person has one `household`, so this moves them out of an earlier one. Their role is
      // overwritten too, even if the request gives none.
      for (const { person, ...role } of members) Object.assign(person, { household: id, ...role });
      // Reads the household back as a GET would, so the answer contains the members. This has to
      // come after the loop that assigns them.
      const household = visibleHouseholds(request).find(household => household.id === id);
      return { status: 201, body: embedOnly(household!, includeOf(request.query)) };
    },

    'POST /people/v1/household-relationships': request => {
      findKioskApp(request);
      const { type, _embedded } = readRecord(request.body) as {
        type: Relationship['type'];
        _embedded?: { household?: { id: string }; profile?: { id: string } };
      };
      const household = request.data.find<Household>('households', _embedded?.household?.id).id;
      const person = findPerson(request, _embedded?.profile?.id).id;
      const added = { id: randomUUID(), type, household, person };
      request.data.list<Relationship>('household-relationships').push(added);
      return { status: 201, body: { id: added.id, type, _embedded } };
    },

    'DELETE /people/v1/household-relationships/:id': request => {
      findKioskApp(request);
      const all = request.data.list<Relationship>('household-relationships');
      // `indexOf` compares by identity, so `find` has to return the object in the list itself and
      // not a copy.
      all.splice(all.indexOf(request.data.find('household-relationships', request.params.id)), 1);
      return { status: 204 };
    },

    'GET /people/v1/household-relationships': request => {
      // A relationship is visible exactly if its household is.
      const visible = visibleHouseholds(request).map(({ id }) => id);
      const relationships = request.data
        .list<Relationship>('household-relationships')
        .filter(({ household }) => visible.includes(household))
        .map(({ id, type, household, person }) => ({
          id,
          type,
          _embedded: {
            household: { id: household },
            profile: { id: request.data.find<Person>('people', person).profile_id },
            org_key: request.data.find<Household>('households', household).org_key,
          },
        }));
      const include = 'household,profile';
      return listResponse('household-relationships', relationships, request.query, include);
    },
  },
};

/**
 * The query is a parameter of its own because the POST route adds the filters of its body to that
 * of the URL.
 */
const listProfiles = (request: ServiceRequest, query: URLSearchParams) =>
  listResponse(
    'profiles',
    visiblePeople(request).map(person => profileResource(request.data, person)),
    query,
    withAccount(query.get('include')),
  );

/**
 * Calls `withAccount` once for each included relation, with its name as the prefix. For
 * `members,guest-profiles` the prefixes are `members.` and then `guest-profiles.`, and each call
 * extends the result of the one before. Names that contain a dot are already nested paths: they
 * stay in the text but get no call. Without an `include` the result is empty.
 */
const includeOf = (query: URLSearchParams) => {
  const include = query.get('include');
  const people = include?.split(',').filter(name => !name.includes('.')) ?? [];
  return people.reduce((all, name) => withAccount(all, `${name}.`), include ?? '');
};

/**
 * Members and guests are collected anew on each call, so a change to a person needs no update
 * here.
 */
function visibleHouseholds(request: ServiceRequest): (Resource & { id: string })[] {
  const { data, caller } = request;
  // A kiosk sees the households of the churches in its token, where an entry with no roles is
  // enough. Anybody else sees only their own household, or none if they have none.
  const isVisible = ({ id, org_key }: Household) =>
    caller?.device ? caller.orgs[org_key] : findCaller(data, caller).household === id;
  const resourceOf = (person: Person) => profileResource(data, person);
  const find = (id: string) => data.find<Person>('people', id);
  return data
    .list<Household>('households')
    .filter(isVisible)
    .map(household => ({
      ...household,
      _embedded: {
        members: data
          .list<Person>('people')
          .filter(person => person.household === household.id)
          .map(resourceOf),
        'guest-profiles': relationshipsOf(data, household.id)
          .filter(({ type }) => type === 'guest')
          .map(({ person }) => resourceOf(find(person))),
      },
    }));
}
