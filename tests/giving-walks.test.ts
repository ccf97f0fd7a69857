/*
 * Lets a donor act at random on a bad network and checks that one wish leads to one record in the
 * ledger. A walk supplies the random choices; `createNetwork` holds back the requests for gifts
 * and pledges and gives each a fate, and `watchTexts` notices when the donor has read that it is
 * done. `walkOf` ties them together: random steps first, then a good network and presses until the
 * donor knows, then a count. At the end the donor wants the same once more, and the ledger has to
 * show two.
 */
import assert from 'node:assert/strict';

import type { Page, Route } from 'playwright-core';

import type { RunningServices } from '../standins/services/server.ts';
import { journey } from './journey.ts';
import { control, openInWebApp, setVisible, signInForGood } from './steps.ts';
import { type Walk, walks } from './walk.ts';

/** What a donor wants exactly once. */
interface Wish {
  path: string;
  /** Fills in the page, until the button sends it. */
  prepare(page: Page): Promise<void>;
  button: string | RegExp;
  /** How many records the services have then. */
  ledger: Partial<Record<'charges' | 'schedules' | 'pledges', number>>;
  /** A pledge is complete without its gift if the card is refused. */
  isNeverRefused?: boolean;
}

/**
 * The saved card appears when the page is ready to give, so pressing the button earlier would be
 * too soon.
 */
const showCards = (page: Page) => page.getByRole('radio', { name: /4242/ }).waitFor();
const enterPledge = (page: Page) =>
  page.getByLabel('What is the total amount you want to pledge?').fill('300');

const wishes: Record<string, Wish> = {
  gift: {
    path: '/grace/give?amount=25&fund_id=roof&move_to_confirm=true',
    prepare: showCards,
    button: 'Give $25.00',
    ledger: { charges: 1 },
  },
  'monthly gift': {
    path: '/grace/give?amount=25&fund_id=roof&move_to_confirm=true&frequency=monthly',
    prepare: showCards,
    button: 'Give $25.00',
    ledger: { schedules: 1 },
  },
  pledge: {
    path: '/grace/give/c/new-roof',
    // The first press leads to a summary whose button has the same name, and that one sends the
    // pledge. The wait for the total keeps the walk from taking the first button for the second.
    async prepare(page) {
      await enterPledge(page);
      await page.getByRole('button', { name: 'Create $300.00 pledge' }).click();
      await page.getByText('Total amount', { exact: true }).waitFor();
    },
    button: 'Create $300.00 pledge',
    ledger: { pledges: 1 },
  },
  'pledge with a weekly gift': {
    path: '/grace/give/c/new-roof',
    async prepare(page) {
      await enterPledge(page);
      await page.getByRole('checkbox', { name: 'Create recurring gift' }).click();
      await page.getByRole('button', { name: /^Give .* weekly/ }).click();
      await showCards(page);
    },
    button: /^Give .* weekly/,
    ledger: { pledges: 1, schedules: 1 },
    isNeverRefused: true,
  },
};

const second = 1000;

/** What happens to a request. The times are in milliseconds after it was sent. */
interface Fate {
  /**
   * 'own' passes on the answer of the service. The others are made up: a declined card, a broken
   * connection, a 504, or an HTML page where the app expects JSON.
   */
  answer: 'own' | 'refusal' | 'none' | 'gateway' | 'web page';
  answeredAt: number;
  /** Absent if the service never takes it. */
  takenAt?: number;
}

function createFate({ pick, random }: Walk, { isNeverRefused }: Wish): Fate {
  // A wish that is never refused gets a further 'own' here, so four of its seven choices are the
  // service's own answer instead of three.
  const failures = ['none', 'gateway', 'web page', isNeverRefused ? 'own' : 'refusal'] as const;
  const answer = pick(['own', 'own', 'own', ...failures] as const);
  const answeredAt = pick([0, 0, 0, 5, 20, 55]) * second;
  // The service has to take the request before its own answer can be passed on. With an answer at
  // 20 s and a random 0.5, it takes it at 10 s.
  if (answer === 'own') return { answer, answeredAt, takenAt: random() * answeredAt };
  // These requests never reach the service, so sending them again is harmless. A refusal is among
  // them, since nothing was charged.
  if (answer === 'refusal' || random() < 0.4) return { answer, answeredAt };
  // the service can still be busy with it after the connection was lost
  return { answer, answeredAt, takenAt: random() * (answeredAt + 20 * second) };
}

interface SentRequest {
  fate: Fate;
  sentAt: number;
  page: Page;
  route: Route;
  /** That of the service. */
  response?: Response;
}

/**
 * The test sends the request itself, so it can still arrive after the page that made it is gone.
 */
async function passOn({ route }: SentRequest) {
  const request = route.request();
  const { authorization, 'content-type': type } = request.headers();
  const headers = { authorization, 'content-type': type };
  return fetch(request.url(), { method: 'POST', headers, body: request.postData() });
}

async function answer({ fate, route, response }: SentRequest) {
  // The page calls another origin, and without this header the browser would hide the made-up
  // answer from it.
  const headers = { 'access-control-allow-origin': '*' };
  const errors = [{ detail: 'your card was declined' }];
  if (fate.answer === 'none') return route.abort();
  if (fate.answer === 'refusal') return route.fulfill({ status: 402, headers, json: { errors } });
  if (fate.answer === 'gateway') return route.fulfill({ status: 504, headers });
  if (fate.answer === 'web page')
    return route.fulfill({ status: 403, headers, body: '<html>Blocked</html>' });
  // `response` is set here, because the service takes a request with this fate no later than it is
  // answered.
  return route.fulfill({ status: response!.status, headers, body: await response!.text() });
}

/** Decides what happens to each gift and pledge. Much time passes only in `pass`. */
async function createNetwork(page: Page, walk: Walk, wish: Wish) {
  // The fates are drawn before the first step, so they don't depend on what the donor does later.
  const fates = Array.from({ length: 30 }, () => createFate(walk, wish));
  const sent: SentRequest[] = [];
  let isGood = false;
  let skippedMs = 0;
  // The test's own clock keeps real time while the page's clock jumps, so the skipped time is
  // added to it.
  const now = () => Date.now() + skippedMs;

  async function continueAll() {
    // Goes through a copy, because a new request can be added during the awaits.
    for (const request of [...sent]) {
      const { fate, sentAt } = request;
      // An absent `takenAt` makes the sum NaN, and the comparison is false. Clearing it afterwards
      // therefore keeps the service from getting the request twice.
      if (sentAt + fate.takenAt! <= now()) {
        request.response = await passOn(request);
        walk.log(`  the service takes it: ${request.response.status}`);
        fate.takenAt = undefined;
      }
      // This comes after the taking, so a request that is due for both in the same round has its
      // response ready.
      if (sentAt + fate.answeredAt <= now()) {
        walk.log(`  answer: ${fate.answer}`);
        await answer(request).catch(() => {}); // the page was left
        fate.answeredAt = Infinity;
      }
    }
  }
  let running = Promise.resolve();
  // Each run waits for the one before it. Two at once could both find the same request due and
  // pass it on twice.
  const run = () => (running = running.then(continueAll));

  const context = page.context();
  // The route belongs to the context and so covers the tabs that open later. The pattern ends
  // after the collection's name, so requests for a single gift don't match.
  await context.route(/\/donations\/v1\/(recurring-donations|donations|pledges)$/, route => {
    const request = route.request();
    if (request.method() !== 'POST') return route.fallback();
    const good: Fate = { answer: 'own', answeredAt: 0, takenAt: 0 };
    const fate = isGood ? good : fates.shift()!;
    walk.log(`  sent ${request.url().split('/').at(-1)}: ${JSON.stringify(fate)}`);
    sent.push({ fate, sentAt: now(), page: request.frame().page(), route });
    // A request whose times are zero is taken and answered right away, without waiting for `pass`.
    return run();
  });

  return {
    async pass(ms: number) {
      // Time moves in steps of two seconds, so that the page's timers and the network stay in
      // step. The total is rounded up: 35 s take 18 turns, which is 36 s.
      for (let passed = 0; passed < ms; passed += 2 * second) {
        await context.clock.runFor(2 * second);
        skippedMs += 2 * second;
        await run();
        await page.waitForTimeout(20); // for the answers
      }
    },
    /** The page no longer waits for its requests. What the service will take, it takes soon. */
    leave(left: Page) {
      for (const { fate, sentAt, page } of sent) {
        if (page !== left) continue;
        fate.answeredAt = Infinity;
        // `takenAt` counts from the sending, hence `now() - sentAt`. A request sent 10 s ago and
        // due at 60 s is, with a random 0.25, taken at 15 s instead; `min` lets it move only
        // forward.
        if (fate.takenAt !== undefined)
          fate.takenAt = Math.min(fate.takenAt, now() - sentAt + walk.random() * 20 * second);
      }
    },
    improve() {
      walk.log('the network is good');
      // Only new requests profit. Those already sent keep their fates, so an old one can still
      // arrive late.
      isGood = true;
    },
  };
}

const thanks = /Thanks for your (pledge|gift|pledge and gift)!/;
const hasArrived = /has arrived after all|an equal gift was given on/;

/** Returns a function that tells whether the donor has read that it is done, however shortly. */
async function watchTexts(page: Page) {
  // Once true it stays true, because a thanks that disappears again was still read.
  let isRead = false;
  await page.context().exposeFunction('readText', () => void (isRead = true));
  // The script starts with the next document, so `watchTexts` has to run before `open` loads the
  // page. The pattern is passed as text, because a script gets its argument in serialized form.
  await page.context().addInitScript(texts => {
    function read() {
      // The donor can't read a hidden tab. The listener below reads again when the tab is shown,
      // for a text that came in the meantime.
      if (document.visibilityState === 'hidden') return;
      if (new RegExp(texts).test(document.body?.innerText)) (window as any).readText();
    }
    document.addEventListener('visibilitychange', read);
    const observer = new MutationObserver(read);
    observer.observe(document, { subtree: true, childList: true, characterData: true });
  }, `${thanks.source}|${hasArrived.source}`);
  return () => isRead;
}

async function walkOf(first: Page, services: RunningServices, walk: Walk, wish: Wish) {
  const { log, pick, random } = walk;
  await signInForGood(first, 'evelyn-hart');
  // The clock is installed before the network is, since `pass` runs it.
  await first.clock.install();
  const network = await createNetwork(first, walk, wish);
  const knows = await watchTexts(first);
  const tabs = [first];
  let page = first;

  // Hides the current tab before showing the other, so at most one is visible. If both are the
  // same, it is hidden and shown again.
  async function lookAt(tab: Page) {
    await setVisible(page, false);
    await setVisible(tab, true);
    page = tab;
  }
  async function open() {
    // The page load cuts off the answers to earlier requests, so their fates have to change first.
    network.leave(page);
    await page.goto(wish.path);
    await wish.prepare(page);
  }
  async function press() {
    const button = page.getByRole('button', { name: wish.button, exact: true });
    // while it sends, the button has no name
    if (await button.isEnabled({ timeout: 100 }).catch(() => false)) await button.click();
    await page.waitForTimeout(100);
  }
  const actions = {
    press,
    open,
    wait: () => network.pass(pick([2, 10, 35]) * second),
    // Unlike `open`, this does not call `leave`, so the requests on their way keep their fates and
    // can be answered meanwhile.
    async 'go to another page of the app and return'() {
      await openInWebApp(page, '/grace/account');
      await page.getByTestId('scheduled-gift').first().waitFor();
      await network.pass(pick([2, 10]) * second);
      await openInWebApp(page, wish.path);
      await wish.prepare(page);
    },
    async 'open a tab'() {
      const tab = await first.context().newPage();
      tabs.push(tab);
      // `open` works on the current `page`, so the new tab has to become that first.
      await lookAt(tab);
      await open();
    },
    'change the tab': () => lookAt(pick(tabs)),
  };

  const isThanked = async () => (await page.getByText(thanks).count()) > 0;

  // Kinds that the wish doesn't name have to be zero, so a pledge that also charges the card fails
  // here.
  async function checkLedger(times: number) {
    const ledger = await control(services, 'GET', 'ledger');
    for (const [kind, count] of Object.entries({
      charges: 0,
      schedules: 0,
      pledges: 0,
      ...wish.ledger,
    }))
      assert.equal(ledger[kind].length, count * times, kind);
  }

  await open();
  for (let steps = 0; steps < 12 && !knows(); steps++) {
    // A press gets 40 percent of the steps and its share of the others, because repeated presses
    // are what could give twice.
    const name = random() < 0.4 ? 'press' : pick(Object.keys(actions) as (keyof typeof actions)[]);
    log(name);
    await actions[name]();
  }
  network.improve();
  // The donor keeps pressing until a thanks or a notice was read. Each round lets four seconds
  // pass, so 30 presses cover about two minutes.
  for (let presses = 0; !knows(); presses++) {
    assert.ok(presses < 30, 'Neither the thanks nor a notice appears');
    log('press');
    await press();
    await network.pass(4 * second);
  }
  log('knows that it is done');
  // Gives late requests another minute to reach the service, since a duplicate would show in the
  // ledger only then.
  await network.pass(60 * second);
  await checkLedger(1);

  await lookAt(pick(tabs));
  log(`wants it once more, in tab ${tabs.indexOf(page) + 1}`);
  // A page that still says thanks has no button for another gift, so it is loaded afresh.
  if (await isThanked()) await open();
  // The first press can bring a notice about the earlier gift instead of the thanks, so a few more
  // are allowed.
  for (let presses = 0; !(await isThanked()); presses++) {
    assert.ok(presses < 5, 'The thanks never appear');
    log('press');
    await press();
    await network.pass(4 * second);
  }
  // What keeps a wish from being fulfilled twice must not block a second, intended one.
  await checkLedger(2);
}

// The seed is part of the name, so a failing walk can be told from the others.
for (const [name, wish] of Object.entries(wishes))
  for (const walk of walks(1))
    journey(
      `a donor who acts at random makes a ${name} once, walk ${walk.seed}`,
      { path: wish.path, walk, expectedErrors: /Failed to load resource/ },
      ({ page, services }) => walkOf(page, services, walk, wish),
    );
