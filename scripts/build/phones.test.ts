/*
 * Starts the roots and the gallery of a phone's script against local services that all tests here
 * share. Calls to these services pass through `request`, which counts them in `underWay`.
 * `waitForText` reads that count, so a root passes only when its text is there and its requests
 * have settled.
 */
import { after } from 'node:test';
import { setTimeout as sleep } from 'node:timers/promises';

import { startServices } from '../../standins/services/server.ts';
import { getExampleProps, rootTable } from '../../standins/shell/rootTable.ts';
import { signInEvent } from '../../tests/steps.ts';
import { type Phone, type Root, startPhone } from '../phone/phone.ts';
import { testOnPhones } from '../phone/testOnPhones.ts';
import { maxStepMs } from '../project.ts';

/** What a signed-in person reads where `rootTable` has the text for guests, or none. */
const texts: Record<string, string> = {
  Account: 'First name',
  AccountMenu: 'View schedule',
  Auth: 'Evelyn Hart',
  Chat: 'Conversations',
  ModuleCommandGallery: 'Open Chat',
  NativeHeader: 'Grace',
  Schedule: 'Sunday service',
};

const services = await startServices({ port: 0 });
after(() => services.close());

/** Requests without an answer so far. */
let underWay = 0;

/**
 * Throws for other addresses before counting them. `finally` also counts down after a failure, or
 * `waitForText` would wait until its time is up.
 */
async function request(url: string, init: RequestInit) {
  if (!/^http:\/\/(localhost|127)/.test(url)) throw new Error(`${url} is outside of the test`);
  underWay++;
  return fetch(url, init).finally(() => underWay--);
}

/** Waits for a text, and until no request is under way. Fails on any error of the phone. */
async function waitForText(phone: Phone, root: Root, text: string) {
  // Sleeps before the first look, so that a root can send its requests before `underWay` is read.
  // An empty text is part of every text, so it waits only for requests and errors.
  const end = Date.now() + maxStepMs;
  do {
    await sleep(50);
    phone.throwError();
    if (Date.now() > end) throw new Error(`${root.name} has no "${text}", but: ${root.getText()}`);
  } while (underWay || !root.getText().includes(text));
}

testOnPhones('every module loads', script => {
  const phone = startPhone(script);
  phone.loadModules();
  phone.throwError();
});

testOnPhones('every root shows its content, also when it starts again', async script => {
  const phone = startPhone(script, { standinsPort: services.port, request });
  const signIn = signInEvent('evelyn-hart');
  phone.emit('AuthorizationChanged', signIn);
  const app = { appKey: 'CHURCH', rootAppKey: 'CHURCH', accessToken: signIn.token };
  const roots = phone.roots.filter(name => name in rootTable);
  // Starts all roots once before any starts again: A, B, A, B.
  for (const name of [...roots, ...roots]) {
    const props = getExampleProps(name, `${services.origin}/feeds/api/v1`);
    const root = phone.start(name, { ...app, ...props });
    await waitForText(phone, root, texts[name] ?? rootTable[name].text ?? '');
    root.stop();
  }
});

testOnPhones('every component of the gallery renders', async script => {
  const phone = startPhone(script, { standinsPort: services.port, request });
  // Opens a new gallery for each index and ends when `press` returns false, so no number of
  // components has to be kept here.
  for (let index = 0, isOpen = true; isOpen; index++) {
    const gallery = phone.start('Gallery', {});
    await waitForText(phone, gallery, 'KitAvatar');
    isOpen = gallery.press(index);
    await waitForText(phone, gallery, '');
    gallery.stop();
  }
});
