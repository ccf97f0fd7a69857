/*
 * Random walks bring three families to two tablets whose check-ins may be refused, lost or
 * delayed, while volunteers at a third page send children home. `Tablet` acts for the families and
 * `Desk` for the volunteers, and `labels` is the test's own account of what the parents hold.
 * After ten random steps the network is good again, the waiting families finish, strangers try the
 * phone numbers, and the desk empties the rooms. The account, the cards and the rolls have to
 * agree. The choices come from the `pick` of the walk.
 */
import assert from 'node:assert/strict';

import type { Page, Route } from 'playwright-core';

import { journey, openBeside } from './journey.ts';
import { waitForText } from './steps.ts';
import { walks } from './walk.ts';

const moduleCommand = { name: 'setup', app_key: 'CHURCH', long_code: 'grace-7c1f0d52-setup' };
const path = `/?device=ios&root=CheckInKiosk&props=${JSON.stringify({ moduleCommand })}`;
const viewport = { width: 1280, height: 900 };

interface Family {
  phone: string;
  children: string[];
  /** A child whom the family may bring along. */
  friend: string;
}

/**
 * Makes new objects for each walk, because `addGuest` adds the friend to `children`. A shared list
 * would carry guests into the next walk.
 */
const createFamilies = (): Family[] => [
  { phone: '3035550142', children: ['Theo Hart', 'Junie Hart'], friend: 'Kofi Adu' },
  { phone: '3035550117', children: ['Amos Bell', 'Leo Reyes'], friend: 'Lina Novak' },
  { phone: '7205550197', children: ['Inés Vargas'], friend: 'Yuki Mori' },
];

/**
 * The names of all eight children, friends included. They are searched for in the text of a page,
 * so no name may be part of another.
 */
const allChildren = createFamilies().flatMap(({ children, friend }) => [...children, friend]);

/**
 * The names are joined into regular expressions without escaping, so a room with a special
 * character in its name would change the patterns.
 */
const rooms = ['Little Lights', 'Explorers', 'Youth', 'Main hall'];
const anyRoom = new RegExp(rooms.join('|'));

/** Such as "Theo K7W4 Hart Explorers". */
const childLabel = new RegExp(`^(\\S+) (\\w{4}) (\\S+) (${rooms.join('|')})`);

/** What can become of a check-in that a tablet sends. */
const networks = ['good', 'refused', 'no response', 'late', 'slow'] as const;

interface Label {
  name: string;
  code: string;
  room: string;
}

/** A tablet with a printer. It opens with the page of the staff. */
class Tablet {
  readonly page: Page;
  readonly name: string;
  /**
   * Looked up when a request is made, so it can change from one press to the next.
   */
  network: (typeof networks)[number] = 'good';
  /**
   * Undefined while the tablet shows its start screen. The walk relies on this to decide whether a
   * family may come.
   */
  family?: Family;
  /** Requests that the service gets later. */
  readonly delayed: (() => Promise<unknown>)[] = [];

  constructor(page: Page, name: string) {
    this.page = page;
    this.name = name;
  }

  /**
   * Takes the last match, which is the button of the topmost dialog when the page below has one
   * with the same name.
   */
  press = (name: string | RegExp) =>
    this.page.getByRole('button', { name, exact: true }).last().click();

  async start() {
    await this.press(/Connect a printer/);
    await this.press('Printer');
    await this.page.getByText('Online').last().waitFor();
    await this.press('Close');
    await this.press('Start check-in mode');
    // `hurry`, `sleep` and the two minutes at the end depend on this clock. It comes after the
    // printer is online, so connecting runs in ordinary time.
    await this.page.clock.install();
    await this.page.route('**/check-ins-multiple', route => this.answer(route));
  }

  async answer(route: Route) {
    const request = route.request();
    // Other methods pass untouched, such as the OPTIONS request that a browser may send before a
    // POST to another origin.
    if (request.method() !== 'POST' || this.network === 'good') return route.continue();
    // Sends a copy from Node, independent of the page, so it can still go out after the page has
    // had its answer or has moved on.
    const send = () =>
      fetch(request.url(), {
        method: 'POST',
        headers: request.headers(),
        body: request.postData(),
      });
    // The service gets the request now, and the abort below hides the answer from the page.
    if (this.network === 'no response') await send();
    // There is no return here: the last branch below also answers a late request with 503. The
    // tablet believes that it failed, and yet it arrives some steps later. The header lets the
    // page read the status, which the browser would otherwise hide as a network error.
    if (this.network === 'late') this.delayed.push(send);
    // A slow request gets neither an answer nor an abort for now, so the page keeps waiting until
    // the walk lets it arrive.
    if (this.network === 'slow')
      this.delayed.push(async () => {
        await send();
        // The page may have given up the request by then, and an abort that comes too late must
        // not fail the walk.
        await route.abort().catch(() => {});
      });
    else if (this.network === 'no response') await route.abort();
    else await route.fulfill({ status: 503, headers: { 'access-control-allow-origin': '*' } });
  }

  /** Lets the time of the page run fast until something has happened. */
  async hurry(isDone: () => Promise<boolean>) {
    for (let turns = 0; !(await isDone()); turns++) {
      // 400 turns of 500 ms are 200 seconds of page time. The 10 ms in each turn are real, and
      // leave room for the network, which the clock of the page doesn't drive.
      assert.ok(turns < 400, 'It takes longer than three minutes');
      await this.page.clock.runFor(500);
      await this.page.waitForTimeout(10);
    }
  }

  async open(family: Family) {
    await this.page.getByText('Touch to check in').click();
    // Waits for the keypad, as keys typed earlier could be lost.
    await this.page.getByRole('button', { name: '0', exact: true }).waitFor();
    await this.page.keyboard.type(family.phone);
    await waitForText(this.page, 'Choose people to check in');
    this.family = family;
    const text = await this.page.locator('body').innerText();
    // Looks for every known child, so one of another family fails the comparison. A guest added
    // earlier is among `children` by now, and has to be shown again on a later visit, at either
    // tablet.
    const shown = allChildren.filter(name => text.includes(name));
    assert.deepEqual(shown.toSorted(), family.children.toSorted(), 'Others are on the screen');
  }

  async leave() {
    await this.press('Start over');
    await waitForText(this.page, 'Touch to check in');
    this.family = undefined;
  }

  /** Turns the screen off for a while. */
  async sleep() {
    const show = (state: string) =>
      this.page.evaluate(value => {
        // The property has to be configurable, because the second call defines it again with
        // another value and would otherwise throw.
        Object.defineProperty(document, 'visibilityState', { configurable: true, value });
        document.dispatchEvent(new Event('visibilitychange'));
      }, state);
    await show('hidden');
    // Jumps 70 seconds ahead and fires due timers at most once, as after a real sleep. The family
    // must be gone from the screen afterwards.
    await this.page.clock.fastForward(70_000);
    await show('visible');
    await waitForText(this.page, 'Touch to check in');
    this.family = undefined;
  }

  card = (name: string) => this.page.getByRole('checkbox', { name: new RegExp(`^${name}`) });

  /** The children who can check in. */
  async getFree() {
    const free = [];
    for (const name of this.family!.children)
      if ((await this.card(name).getAttribute('aria-disabled')) !== 'true') free.push(name);
    return free;
  }

  async chooseRoom(name: string, room: string) {
    await this.press(`Edit, ${name}`);
    // The button carries the name of the present room, which isn't known here, so any room will
    // do.
    await this.page.getByRole('dialog').getByRole('button', { name: anyRoom }).click();
    const option = this.page.getByRole('radio', { name: room });
    // The random room may be the one that the child already has.
    if ((await option.getAttribute('aria-checked')) !== 'true') await option.click();
    await this.press('Save');
    // The next `press` takes the last matching button, which could still be one of this dialog.
    await this.page.getByRole('dialog').waitFor({ state: 'detached' });
  }

  /** Adds the family's friend as a guest. */
  async addGuest(room: string) {
    const { friend, children } = this.family!;
    await this.press('Add a person');
    for (const option of ['Child', 'Add as a guest']) {
      await this.page.getByRole('radio', { name: option }).click();
      await this.press('Continue');
    }
    const [first, last] = friend.split(' ');
    await this.page.getByPlaceholder('First').fill(first);
    await this.page.getByPlaceholder('Last').fill(last);
    await this.page.getByRole('radio', { name: 'Male', exact: true }).click();
    await this.press('Choose a session');
    const session = this.page.getByRole('radio', { name: room });
    await session.click();
    await this.press('Save');
    // Both dialogs have a button "Save". Without this wait the second press could hit the one of
    // the session list again.
    await session.waitFor({ state: 'detached' });
    await this.press('Save');
    await this.card(friend).waitFor();
    // Changes the family itself, so the guest counts as its child for the rest of the walk.
    children.push(friend);
  }

  /** Checks in whoever isn't there, and returns the labels that the family gets. */
  async checkIn(): Promise<Label[]> {
    const { page } = this;
    // Keeps the room that each card shows before the press. A label must name the same room later.
    const chosen = new Map<string, string | undefined>();
    for (const name of await this.getFree()) {
      const card = this.card(name);
      if ((await card.getAttribute('aria-checked')) !== 'true') await card.click();
      chosen.set(name, anyRoom.exec((await card.getAttribute('aria-label'))!)?.[0]);
    }
    // The caller makes sure that somebody is free, or this would look for "Check in 0". The double
    // click must not lead to two sets of labels.
    await page.getByRole('button', { name: `Check in ${chosen.size}` }).dblclick();
    if (await page.getByText('Verify phone number').isVisible()) await this.press('Continue');

    const success = page.getByText("You're checked in!");
    await this.hurry(
      async () => (await success.isVisible()) || !(await page.getByRole('dialog').count()),
    );
    const isDone = await success.isVisible();
    if (isDone) {
      // From "3 labels printing" this takes 3. The wait then lasts until that many have reached
      // the printer.
      const [count] = /\d+(?= labels? printing)/.exec(await page.locator('body').innerText())!;
      await this.hurry(() =>
        page.evaluate(count => window.shell.printer.getLabels().length >= count, Number(count)),
      );
    } else {
      // a press can find the lost check-in of one child, and fail for another
      await page.clock.runFor(1000);
      // A failed try names no number of labels, so a fixed time has to be enough for those that
      // come all the same.
      await page.waitForTimeout(500);
    }
    const texts: string[] = await page.evaluate(() => {
      const { printer } = window.shell;
      const texts = printer.getLabels().map(({ text }: { text: string }) => text);
      printer.clear();
      return texts;
    });
    const labels = texts.flatMap(text => {
      // "Theo K7W4 Hart Explorers" gives the first name Theo, the code K7W4, the last name Hart
      // and the room Explorers. A text that doesn't match leaves `first` undefined and is treated
      // below as a label of the parents.
      const [, first, code, last, room] = childLabel.exec(text) ?? [];
      if (!first) return [];
      const name = `${first} ${last}`;
      assert.equal(room, chosen.get(name), `${name} has a label for ${room}`);
      return { name, code, room };
    });
    const parents = texts.filter(text => !childLabel.test(text));
    for (const { code } of labels)
      assert.ok(
        parents.some(text => text.includes(code)),
        `The parents have no label with ${code}`,
      );
    // One label for the parents per code: two children who share a code need one, two with
    // different codes need two, and a try without labels none.
    assert.equal(parents.length, new Set(labels.map(({ code }) => code)).size);
    if (isDone) {
      await this.hurry(() => page.getByText('Touch to check in').isVisible());
      // After a failed try the family stays set, as it is still at the tablet and can press again.
      this.family = undefined;
    }
    return labels;
  }
}

/** The tablet of the volunteers, on which they take the roll. */
class Desk {
  readonly page: Page;

  constructor(page: Page) {
    this.page = page;
  }

  /** Opens the roll of a room, and returns which of the families' children are in it. */
  async open(room: string) {
    await this.page.getByRole('button', { name: new RegExp(`^${room}`) }).click();
    await waitForText(this.page, /^Checked in \(/);
    const lines = (await this.page.locator('body').innerText()).split('\n');
    // A child is found only if the name fills a whole line, so a name within a longer message
    // doesn't count.
    const found = lines.filter(line => allChildren.includes(line));
    assert.deepEqual(found, [...new Set(found)], 'Somebody is in the roll twice');
    return found;
  }

  close = () => this.page.getByRole('button', { name: 'Go back' }).click();

  /** Returns what the card of the child says. */
  async checkOut(name: string) {
    // The exact match keeps the message "… checked out" from being taken for the row, so waiting
    // for the row to go works.
    const row = this.page.getByText(name, { exact: true });
    await row.click();
    const card = this.page.getByRole('dialog');
    await card.getByText(/^Checked in by/).waitFor();
    // Read before the check-out, while the card is still open.
    const text = await card.innerText();
    await this.page.getByRole('button', { name: 'Check out' }).click();
    const done = this.page.getByText(new RegExp(`${name} checked out`));
    const confirm = this.page.getByRole('button', { name: 'Yes, check out' });
    // The check-out may happen at once or ask for a confirmation first, so this waits for
    // whichever comes.
    await done.or(confirm).waitFor();
    if (await confirm.isVisible()) await confirm.click();
    await done.waitFor();
    await row.waitFor({ state: 'detached' });
    return text;
  }
}

for (const walk of walks(2))
  journey(
    `families check in at two tablets, walk ${walk.seed}`,
    { path, viewport, walk, expectedErrors: /503|ERR_FAILED/ },
    async setup => {
      const { pick, log } = walk;
      const families = createFamilies();
      const openPage = () => openBeside(setup, path, viewport);
      const tablets = [new Tablet(setup.page, 'door'), new Tablet(await openPage(), 'hall')];
      const desk = new Desk(await openPage());
      await Promise.all(tablets.map(tablet => tablet.start()));
      /** Those that the parents have. */
      let labels: Label[] = [];
      // A family waits as long as one child has no label. As a child who goes home loses its label
      // here, the family can come a second time.
      const isWaiting = ({ children }: Family) =>
        !children.every(name => labels.some(label => label.name === name));

      async function act(tablet: Tablet) {
        const { family } = tablet;
        if (!family) {
          // Keeps a family from standing at both tablets at once.
          const isAway = (family: Family) => tablets.every(other => other.family !== family);
          const next = pick(families.filter(family => isWaiting(family) && isAway(family)));
          if (!next) return;
          log(`${tablet.name}: ${next.children[0]} comes`);
          return tablet.open(next);
        }
        const free = await tablet.getFree();
        // Checking in has three of the seven entries, so it comes up more often than the rest.
        // With everybody checked in, leaving is all that remains.
        const action = free.length
          ? pick(['check in', 'check in', 'check in', 'room', 'guest', 'leave', 'sleep'] as const)
          : 'leave';
        if (action === 'check in') {
          tablet.network = pick(networks);
          log(`${tablet.name}: check in, ${tablet.network}`);
          const printed = await tablet.checkIn();
          // Labels from a failed try count too, because the parents hold them.
          labels.push(...printed);
          log(`  ${printed.length} labels`);
        } else if (action === 'room') {
          const [name, room] = [pick(free), pick(rooms)];
          log(`${tablet.name}: ${name} chooses ${room}`);
          await tablet.chooseRoom(name, room);
        } else if (action === 'guest') {
          const room = pick(rooms);
          if (family.children.includes(family.friend)) return;
          log(`${tablet.name}: ${family.friend} comes along to ${room}`);
          await tablet.addGuest(room);
        } else {
          log(`${tablet.name}: ${action}`);
          // Only "leave" and "sleep" get here, and both are names of methods.
          await tablet[action]();
        }
      }

      for (let step = 0; step < 10; step++) {
        const tablet = pick(tablets);
        if (tablet.delayed.length && pick([true, false])) {
          log(`${tablet.name}: a request arrives`);
          // Sends the oldest request first and takes it off the list, so it isn't sent again at
          // the end. The tablet may be serving another family by now.
          await tablet.delayed.shift()!();
        }
        if (labels.length && pick([true, false, false, false, false])) {
          const { name, room } = pick(labels);
          log(`${name} goes home`);
          // Goes to the room on the label, so the walk fails if the roll there doesn't have the
          // child.
          await desk.open(room);
          await desk.checkOut(name);
          await desk.close();
          labels = labels.filter(label => label.name !== name);
        } else await act(tablet);
      }

      log('the network is good');
      for (const tablet of tablets) {
        // The outstanding requests arrive before the families try again, so the last tries meet
        // whatever those have saved.
        for (const arrive of tablet.delayed) await arrive();
        tablet.network = 'good';
        if (tablet.family) await tablet.leave();
      }
      for (const family of families.filter(isWaiting)) {
        const tablet = pick(tablets);
        log(`${tablet.name}: ${family.children[0]} comes`);
        await tablet.open(family);
        // `checkIn` clears the family when it succeeds, and `leave` does so when nobody is free.
        // With a good network four rounds have to be enough.
        for (let tries = 1; tablet.family; tries++) {
          assert.ok(tries < 5, 'The check-in never works');
          if ((await tablet.getFree()).length) labels.push(...(await tablet.checkIn()));
          else await tablet.leave();
        }
      }

      log('strangers type the numbers two minutes later');
      // 121 seconds, just past the two minutes.
      for (const tablet of tablets) await tablet.page.clock.fastForward(121_000);
      for (const family of families) {
        const tablet = pick(tablets);
        await tablet.open(family);
        // Whoever types the number now finds every child checked in already, with no card left to
        // choose.
        assert.deepEqual(
          await tablet.getFree(),
          [],
          `${tablet.name} gives their code to strangers`,
        );
        await tablet.leave();
      }

      const left: string[] = [];
      for (const room of rooms) {
        for (const name of await desk.open(room)) {
          log(`${name} leaves ${room}`);
          const card = await desk.checkOut(name);
          // Compares only labels for this room, and each of them has to carry a code that is on
          // the card.
          for (const { code } of labels.filter(label => label.name === name && label.room === room))
            assert.ok(card.includes(code), `No label of ${name} fits, but ${code} should`);
          // `open` finds a name twice within one roll. This finds a child who is in two rooms.
          assert.ok(!left.includes(name), `${name} has left before`);
          left.push(name);
        }
        await desk.close();
      }
      // In the end each child, guests included, was in exactly one room, whatever the network did
      // on the way.
      assert.deepEqual(left.toSorted(), families.flatMap(({ children }) => children).toSorted());
    },
  );
