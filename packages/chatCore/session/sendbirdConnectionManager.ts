import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { createEmitter } from '~/kit/emitter';
import { hostPlatform } from '~/kit/host';
import { isAppInBackground } from '~/kit/NativeHelpers';

import { chatClient } from '../sdk/userFunctions';
import { suppressSendbirdBackgroundStateSelector } from '../store/chatSelectors';
import type { ChatDispatch } from '../store/chatStore';
import { disconnectChat } from '../store/session';

const changes = createEmitter<{ changed: void }>();

/** The mounted parts of the app that need the chat's connection, the latest one last. */
let consumers: readonly object[] = [];

function setConsumers(next: readonly object[]) {
  consumers = next;
  changes.emit('changed');
}

/**
 * The chat has one connection, but several roots may need it at the same time. Only the one that was
 * opened last may sign in and follow the state of the app.
 */
export const SendbirdConnectionManager = {
  addConsumer: (consumer: object) => setConsumers([...consumers, consumer]),
  removeConsumer: (consumer: object) => setConsumers(consumers.filter(other => other !== consumer)),
  isActiveConsumer: (consumer: object) => consumers.at(-1) === consumer,
  hasNoConsumer: () => !consumers.length,
};

const { addConsumer, removeConsumer, isActiveConsumer, hasNoConsumer } = SendbirdConnectionManager;

const listen = (onChange: () => void) =>
  changes.listen('changed', onChange, 'useSendbirdActiveConsumer');

/** Keeps the connection open while the component is mounted. The last one closes it. */
export function useSendbirdActiveConsumer() {
  const dispatch = useDispatch<ChatDispatch>();
  const [consumer] = useState(() => ({}));
  const isSendbirdActiveConsumer = useSyncExternalStore(listen, () => isActiveConsumer(consumer));

  useEffect(() => {
    addConsumer(consumer);
    return () => {
      removeConsumer(consumer);
      if (hasNoConsumer()) void dispatch(disconnectChat());
    };
  }, [consumer, dispatch]);

  return { isSendbirdActiveConsumer };
}

/** Android also reports a background while another screen of the app is in front, such as a picker. */
const isInBackground = () =>
  hostPlatform === 'android' ? isAppInBackground().catch(() => true) : Promise.resolve(true);

/** Also closes the connection while the app is in the background. */
export function useSendbirdConnectionState() {
  const { isSendbirdActiveConsumer } = useSendbirdActiveConsumer();
  const isSuppressed = useSelector(suppressSendbirdBackgroundStateSelector);

  const follow = useEffectEvent(async (state: AppStateStatus) => {
    if (!isSendbirdActiveConsumer) return;
    if (state === 'active') chatClient()?.setForegroundState();
    else if (state === 'inactive' || state === 'background') {
      if (!isSuppressed && (await isInBackground())) chatClient()?.setBackgroundState();
    }
  });

  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => void follow(state));
    return () => subscription?.remove();
  }, []);

  return { isSendbirdActiveConsumer };
}
