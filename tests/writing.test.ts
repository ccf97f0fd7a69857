/**
 * Two people write at random, in a network that fails at random. In the end each word is in one place: in the
 * conversation for which it was written, or in its writer's field.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { makeToken } from '../standins/services/token.ts';
import { journey, openBeside, type Setup } from './journey.ts';
import { control, handOverTokens } from './steps.ts';
import { type Walk, walks } from './walk.ts';

// high enough for all messages of a walk
const wide = { width: 1280, height: 2400 };
const narrow = { width: 390, height: 2400 };

const expectedErrors = /Failed to load resource|ERR_INTERNET_DISCONNECTED|Unleash/;

interface Person {
  name: string;
  page: Page;
  /** The place for which each word was written. */
  words: Map<string, string>;
  /** Words that may be gone: their writer has deleted a message, reloaded the page or cancelled an edit. */
  doubtful: Set<string>;
}

interface Scene extends Setup {
  walk: Walk;
  people: Person[];
}

/** Opens the page for two people. The second one has a narrow window. */
async function begin(setup: Setup, walk: Walk, path: string): Promise<Scene> {
  const pages = { Evelyn: setup.page, Sofia: await openBeside(setup, path, narrow) };
  const people = Object.entries(pages).map(([name, page]): Person => ({
    name,
    page,
    words: new Map(),
    doubtful: new Set(),
  }));
  await handOverTokens(pages.Evelyn, 'evelyn-hart');
  await handOverTokens(pages.Sofia, 'sofia-reyes');
  for (const person of people) await fieldOf(person).waitFor();
  return { ...setup, walk, people };
}

// What people do

const fieldOf = ({ page }: Person) =>
  page.getByRole('textbox', { name: /^(Message|Reply|Write)/ }).last();

const logOf = ({ page }: Person) => page.getByRole('log').filter({ visible: true }).last();

const wordsIn = (text: string): string[] => text.match(/w\d+/g) ?? [];

let lastWord = 0;

/** Adds a new word to the text in the field. */
async function write({ walk: { pick, log } }: Scene, person: Person, place: string) {
  const word = `w${++lastWord}`;
  const separator = pick([' ', ', ', '\n']);
  const text = await fieldOf(person).inputValue();
  log(`${person.name} writes ${word}${text && ` after ${JSON.stringify(text)}`}`);
  person.words.set(word, place);
  await fieldOf(person).press('Control+End');
  for (const letter of (text ? separator : ' ') + word)
    await person.page.keyboard.insertText(letter);
  return word;
}

/** What can happen to a message. */
const faults = {
  works: {},
  'is refused': { status: 503 },
  'is lost': { drop: true },
  'is slow': { delayMs: 1500 },
  'is slow and refused': { delayMs: 1500, status: 503 },
  'arrives, but looks refused': { status: 504, actsFirst: true },
  'has a lost answer': { drop: true, actsFirst: true },
  'has a slow answer that is lost': { drop: true, actsFirst: true, delayMs: 1200 },
};

/** What can happen to the next loads of messages. */
const loadFaults = {
  works: undefined,
  'is slow': { times: 1, delayMs: 1500 },
  'fails once': { times: 1, status: 503 },
  'fails twice': { times: 2, status: 503 },
};

async function send({ walk: { pick, log }, services }: Scene, person: Person) {
  const fault = pick(Object.keys(faults)) as keyof typeof faults;
  const loadFault = pick(Object.keys(loadFaults)) as keyof typeof loadFaults;
  log(`${person.name} sends. This ${fault}, and the next load of messages ${loadFault}`);
  const add = (what: object) =>
    control(services, 'POST', 'faults', { path: '/chat-client/*/messages', ...what });
  await control(services, 'DELETE', 'faults');
  await add({ method: 'POST', times: 1, ...faults[fault] });
  if (loadFaults[loadFault]) await add({ method: 'GET', ...loadFaults[loadFault] });
  await fieldOf(person).press('Enter');
}

/** The person's device has no network for a while, or sleeps, or nothing happens. */
async function pause({ walk: { pick, log } }: Scene, { name, page }: Person) {
  const state = pick(['here', 'here', 'offline', 'asleep']);
  const ms = pick([0, 300, 1000, 2500]);
  log(`${name} is ${state} for ${ms} ms`);
  const setVisibility = (visibility: string) =>
    page.evaluate(value => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, visibility);
  if (state === 'asleep') await setVisibility('hidden');
  await page.context().setOffline(state !== 'here');
  await page.waitForTimeout(ms);
  await page.context().setOffline(false);
  if (state === 'asleep') await setVisibility('visible');
}

type Act = (scene: Scene, person: Person) => Promise<unknown>;

async function actAtRandom(scene: Scene, acts: Act[]) {
  const { pick, log } = scene.walk;
  for (let step = 0; step < 30; step++) await pick(acts)(scene, pick(scene.people));
  log('The network is good');
  await control(scene.services, 'DELETE', 'faults');
}

// What comes of it

interface Message {
  message: string;
  parentMessageId?: number;
}

/** The messages that the service has. */
async function readMessages({ services }: Setup, path: string): Promise<Message[]> {
  const token = makeToken({ sub: 'evelyn-hart', apps: {} }, 3600);
  const url = `${services.origin}/chat-client/${path}/messages?limit=999&replies=all`;
  const read = () => fetch(url, { headers: { authorization: `Bearer ${token}` } });
  let response = await read();
  while (!response.ok) response = await read(); // a fault was meant for the app
  return ((await response.json()) as any).items;
}

/** Fails unless the person sees each word once that the service has, and has the others in the field. */
async function check(person: Person, place: string, messages: Message[]) {
  const { name, words, doubtful } = person;
  const sent = messages.map(({ message }) => message);
  const text = await fieldOf(person).inputValue();
  const all = [...sent, text].flatMap(wordsIn);
  for (const [word, writtenFor] of words) {
    const count = all.filter(other => other === word).length;
    const isRight =
      writtenFor === place ? count === 1 || (!count && doubtful.has(word)) : count === 0;
    const found = JSON.stringify([...sent.filter(one => wordsIn(one).includes(word)), text]);
    assert.ok(isRight, `${place}: ${count} times ${name}'s ${word} for ${writtenFor}: ${found}`);
  }
  const shown = wordsIn(await logOf(person).innerText());
  assert.deepEqual(shown.sort(), sent.flatMap(wordsIn).sort(), `${name} sees this in ${place}`);
}

/** Repeats a check for as long as the app may take to find out what has arrived. */
async function eventually(passes: () => Promise<void>) {
  for (const end = Date.now() + 25_000; ; await new Promise(resolve => setTimeout(resolve, 500))) {
    try {
      return await passes();
    } catch (error) {
      if (Date.now() > end) throw error;
    }
  }
}

// In a live stream

const stream = '/grace/live/sunday-gathering';

for (const walk of walks(1))
  journey(
    `people write at random in the live chat, walk ${walk.seed}`,
    { path: stream, viewport: wide, expectedErrors, walk },
    async setup => {
      const scene = await begin(setup, walk, stream);
      const writeHere: Act = (_, person) => write(scene, person, 'the stream');
      await actAtRandom(scene, [writeHere, writeHere, writeHere, send, send, send, pause, pause]);
      for (const person of scene.people)
        await eventually(async () => {
          const messages = await readMessages(scene, 'channels/open-sunday-gathering');
          await check(person, 'the stream', messages).catch(async error => {
            await fieldOf(person).press('Enter'); // what waits returns after that
            throw error;
          });
        });
    },
  );

// In conversations

const conversation = '/CHURCH/channels/young-families';

/** Where people write, with the names of the fields. */
const fieldNames = {
  group: 'Message Young Families',
  thread: /^Reply/,
  'direct conversation': /^Message (Evelyn|Sofia)/,
};
type Place = keyof typeof fieldNames;
const places = Object.keys(fieldNames) as Place[];

const fieldIn = ({ page }: Person, place: Place) =>
  page.getByRole('textbox', { name: fieldNames[place] }).filter({ visible: true });

async function placeOf(person: Person) {
  for (const place of places) if (await fieldIn(person, place).count()) return place;
  throw new Error(`${person.name} is nowhere`);
}

/** Waits for a conversation, and asks for it again if it could not be loaded. */
async function arrive(person: Person, place: Place) {
  const field = fieldIn(person, place);
  const retry = person.page.getByRole('button', { name: 'Retry' });
  while (!(await field.isVisible())) {
    await retry.or(field).first().waitFor();
    if (await retry.isVisible()) await retry.click();
  }
}

async function goTo(person: Person, place: Place) {
  const { name, page } = person;
  const last = await placeOf(person);
  if (last === place) return;
  if (last === 'thread') {
    await page.goBack();
    await arrive(person, 'group');
  }
  const openRow = async (title: string) => {
    const row = page.getByTestId(`channel-list-row-${title}`);
    if (!(await row.isVisible())) await page.getByRole('button', { name: 'Back' }).first().click();
    await row.click();
  };
  if (place === 'direct conversation')
    await openRow(name === 'Evelyn' ? 'Sofia Reyes' : 'Evelyn Hart');
  else if (last === 'direct conversation') await openRow('Young Families');
  if (place === 'thread') {
    await arrive(person, 'group');
    await logOf(person)
      .getByText(/^\d+ repl/)
      .first()
      .click();
  }
  await arrive(person, place);
}

const readPlaces = async (setup: Setup): Promise<Record<Place, Message[]>> => {
  const read = (id: string) => readMessages(setup, `groups/sendbird_group_channel_${id}`);
  const ours = await read('young-families');
  return {
    group: ours.filter(({ parentMessageId }) => !parentMessageId),
    thread: ours.filter(({ parentMessageId }) => parentMessageId),
    'direct conversation': await read('direct-evelyn-sofia'),
  };
};

const writeHere: Act = async (scene, person) => write(scene, person, await placeOf(person));

const goSomewhere: Act = async ({ walk: { pick, log } }, person) => {
  const place = pick(places);
  log(`${person.name} goes to the ${place}`);
  await goTo(person, place);
};

const reload: Act = async (scene, person) => {
  scene.walk.log(`${person.name} reloads the page`);
  const place = await placeOf(person);
  const messages = Object.values(await readPlaces(scene)).flat();
  const sent = messages.flatMap(({ message }) => wordsIn(message));
  for (const word of person.words.keys()) if (!sent.includes(word)) person.doubtful.add(word);
  await person.page.reload();
  await arrive(person, place);
};

/** Chooses from the menu of one of the person's messages. Returns the words of the message. */
async function choose({ walk: { random } }: Scene, person: Person, item: string) {
  const shown = wordsIn(await logOf(person).innerText()).filter(word => person.words.has(word));
  const word = shown[Math.floor(random() * shown.length)];
  if (!word) return undefined;
  const message = logOf(person)
    .getByText(new RegExp(`${word}\\b`))
    .last();
  const timeout = 5000;
  try {
    const words = wordsIn(await message.innerText({ timeout }));
    await message.click({ delay: 700, timeout });
    await person.page.getByRole('button', { name: item }).click({ timeout });
    return words;
  } catch {
    // the message was still being sent, or has failed
    await person.page.keyboard.press('Escape');
    return undefined;
  }
}

const edit: Act = async (scene, person) => {
  const words = await choose(scene, person, 'Edit message');
  if (!words) return;
  scene.walk.log(`${person.name} edits ${words}`);
  const save = person.page.getByRole('button', { name: 'Save' });
  await save.waitFor();
  const word = (await writeHere(scene, person)) as string;
  await fieldOf(person).press('Enter');
  try {
    await save.waitFor({ state: 'detached', timeout: 3000 });
  } catch {
    scene.walk.log('This fails, and is cancelled');
    person.doubtful.add(word);
    const cancel = person.page.getByRole('button', { name: 'Cancel' }).last();
    await cancel.click({ timeout: 5000 }).catch(() => {}); // it may be saved just now
  }
};

const remove: Act = async (scene, person) => {
  const words = await choose(scene, person, 'Delete message');
  if (!words) return;
  scene.walk.log(`${person.name} deletes ${words}`);
  for (const word of words) person.doubtful.add(word);
  const confirm = person.page.getByRole('button', { name: 'Yes, delete' });
  await confirm.click();
  await confirm.waitFor({ state: 'detached' });
};

for (const walk of walks(2))
  journey(
    `people write at random in their conversations, walk ${walk.seed}`,
    { path: conversation, viewport: wide, expectedErrors, walk },
    async setup => {
      const scene = await begin(setup, walk, conversation);
      const often = [writeHere, writeHere, send, send];
      const acts = [...often, ...often, pause, goSomewhere, goSomewhere, edit, remove, reload];
      await actAtRandom(scene, acts);
      for (const person of scene.people)
        for (const place of places) {
          walk.log(`${person.name} looks at the ${place}`);
          await eventually(async () => {
            await goTo(person, place === 'group' ? 'direct conversation' : 'group');
            await goTo(person, place); // now what has waited is in the field
            await check(person, place, (await readPlaces(scene))[place]);
          });
        }
    },
  );
