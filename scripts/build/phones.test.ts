import assert from 'node:assert/strict';
import { after } from 'node:test';
import { setTimeout as sleep } from 'node:timers/promises';

import { startServices } from '../../standins/services/server.ts';
import { getExampleProps, rootTable } from '../../standins/shell/rootTable.ts';
import { signInEvent } from '../../tests/steps.ts';
import { startPhone } from '../phone/phone.ts';
import { testOnPhones } from '../phone/testOnPhones.ts';

/** What a signed-in person reads where `rootTable` has the text for guests, or none. */
const texts: Record<string, string> = {
  Account: 'First name',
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

async function request(url: string, init: RequestInit) {
  if (!/^http:\/\/(localhost|127)/.test(url)) throw new Error(`${url} is outside of the test`);
  underWay++;
  return fetch(url, init).finally(() => underWay--);
}

testOnPhones('every module loads', script => {
  const phone = startPhone(script);
  phone.loadModules();
  phone.throwError();
});

testOnPhones('every root shows its content', async script => {
  const phone = startPhone(script, { standinsPort: services.port, request });
  phone.emit('AuthorizationChanged', signInEvent('evelyn-hart'));
  const app = { appKey: 'CHURCH', rootAppKey: 'CHURCH' };
  for (const name of phone.roots) {
    const props = getExampleProps(name, `${services.origin}/feeds/api/v1`);
    const root = phone.start(name, { ...app, ...props });
    const text = texts[name] ?? rootTable[name].text ?? '';
    const end = Date.now() + 60_000;
    const isShown = () => root.getText().includes(text);
    do {
      await sleep(50);
      phone.throwError();
    } while ((!isShown() || underWay) && Date.now() < end);
    assert.ok(isShown(), `${name} shows no "${text}", but: ${root.getText()}`);
    root.stop();
  }
});
