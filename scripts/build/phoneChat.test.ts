/*
 * Runs the phone's script against a simulated socket and simulated HTTP answers, with timers that
 * advance only in `wait`. `connect` returns when the client is open. The tests then change
 * `network`, which the simulated modules read and count in, and let time pass to see how the
 * client reacts.
 */
import assert from 'node:assert/strict';
import { mock } from 'node:test';

import { startPhone } from '../phone/phone.ts';
import { testOnPhones } from '../phone/testOnPhones.ts';

/** These tests run the chat service's own SDK, which journeys never do. */

const login = {
  user_id: 'evelyn-hart',
  key: 'session',
  reconnect: { interval: 3, max_interval: 24, mul: 2, retry_cnt: 5 }, // in seconds
};

mock.timers.enable({ apis: ['setInterval', 'setTimeout'] });

/**
 * Goes in steps of a second, with a real `setImmediate` after each, so that promises can continue
 * and set their next timers in time. A single tick of 180 seconds would run before those timers
 * exist.
 */
async function wait(seconds: number) {
  for (let second = 0; second < seconds; second++) {
    mock.timers.tick(1000);
    await new Promise(setImmediate);
  }
}

/** Signs in to the chat service, which is simulated here. */
async function connect(script: string) {
  const sockets = new Set<number>();
  const network = { isUp: true, uploads: 0 };
  const emit = (event: string, id: number, payload?: object) =>
    phone.emit(`websocket${event}`, { id, ...payload });
  const send = (id: number, data: string) => emit('Message', id, { type: 'text', data });

  const WebSocketModule = {
    // The timer lets `connect` return before any event arrives, and reads `isUp` only when it
    // fires.
    connect(_url: string, _protocols: unknown, _options: unknown, id: number) {
      setTimeout(() => {
        if (!network.isUp) return emit('Failed', id);
        sockets.add(id);
        emit('Open', id);
        send(id, `LOGI${JSON.stringify(login)}`);
      }, 0);
    },
    send: (text: string, id: number) => text.startsWith('PING') && send(id, 'PONG{}'),
    close: (_code: number, _reason: string, id: number) => sockets.delete(id),
  };
  const phone = startPhone(script, {
    async request(url) {
      // This also blocks google.com, as the test of the upload needs.
      if (!url.includes('.sendbird.com')) throw new Error(`${url} is blocked`);
      return Response.json({ channel_url: 'hikers', name: 'Saturday Hikers' });
    },
    modules: { WebSocketModule, Networking: { sendRequest: () => network.uploads++ } },
  });
  const { getChatClient } = phone.loadModules().find(exports => exports?.getChatClient);
  const client = await getChatClient('groupChat', 'church');
  // Not awaited, because the connection needs the timers that only `wait` advances.
  client.connect(login.user_id);
  await wait(30);
  assert.equal(client.connectionState, 'OPEN');

  function loseNetwork() {
    network.isUp = false;
    sockets.forEach(id => emit('Failed', id));
  }
  return { client, network, loseNetwork };
}

testOnPhones('the chat connects again after minutes without a network', async script => {
  const { client, network, loseNetwork } = await connect(script);
  loseNetwork();
  // Delays that double from 3 up to 24 seconds add up to 3 + 6 + 12 + 24 + 24 = 69 for five tries,
  // so this outlasts them.
  await wait(180);
  assert.notEqual(client.connectionState, 'OPEN');
  network.isUp = true;
  await wait(60);
  assert.equal(client.connectionState, 'OPEN');
});

testOnPhones('a photo is uploaded where google.com is blocked', async script => {
  const { client, network } = await connect(script);
  const channel = await client.groupChannel.getChannel('hikers');
  channel.sendFileMessage({
    file: { uri: 'file:///hike.jpg', name: 'hike.jpg', type: 'image/jpeg' },
  });
  await wait(10);
  assert.equal(network.uploads, 1);
});
