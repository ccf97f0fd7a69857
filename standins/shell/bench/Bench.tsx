/*
 * Shows a simulated phone beside the controls that act on it. `PhoneFrame` loads the phone in a
 * frame and passes its `Shell` to `follow`, when it is ready and after each call it receives.
 * `follow` copies what the bench displays into React state, and the two senders and the log act on
 * that same shell. Device and theme are part of the frame's address, so changing one loads a new
 * phone, while a new size leaves the running one in place.
 */
import './bench.css';

import { useState } from 'react';

import type { NativeEvents } from '~/kit/PlatformBridge';

import type { Call } from '../native/bridge';
import type { Shell } from '../phone/start';
import { Choice } from './Choice';
import { eventExamples } from './eventExamples';
import { Log } from './Log';
import { PhoneFrame, type Size, sizes } from './PhoneFrame';
import { Sender } from './Sender';

/** A phone to try the app on, and beside it what the native shell can do and what it was asked. */
export function Bench() {
  const [device, setDevice] = useState('ios');
  const [size, setSize] = useState<Size>('Phone');
  const [theme, setTheme] = useState('light');
  // Undefined until the first phone has loaded, hence the `?.` in the handlers below. After a
  // change of device or theme, it stays the old phone until the new one reports.
  const [shell, setShell] = useState<Shell>();
  const [roots, setRoots] = useState<readonly string[]>([]);
  const [calls, setCalls] = useState<Call[]>([]);

  const follow = (phone: Shell) => {
    // Makes the current phone available as `shell` in the browser's console.
    window.shell = phone;
    setShell(phone);
    setRoots(phone.registry.getAppKeys());
    // The copy gives React a new array each time. Given the same array again, it would see no
    // change and could leave the log as it was.
    setCalls([...phone.calls]);
  };

  return (
    <div className="bench">
      <PhoneFrame address={`/?device=${device}&theme=${theme}`} size={size} onChange={follow} />
      <div className="controls">
        <header>
          <h1>Keld</h1>
          <p>The app in a stand-in for the native shell.</p>
        </header>
        <div className="choices">
          <Choice
            label="Device"
            options={{ ios: 'iOS', android: 'Android' }}
            value={device}
            onChange={setDevice}
          />
          <Choice
            label="Theme"
            options={{ light: 'Light', dark: 'Dark' }}
            value={theme}
            onChange={setTheme}
          />
          <Choice label="Size" options={sizes} value={size} onChange={setSize} />
        </div>
        <Sender
          label="Root"
          action="Start"
          examples={Object.fromEntries(roots.map(root => [root, { appKey: 'CHURCH' }]))}
          onSend={(root, props) => shell?.start(root, props)}
        />
        <Sender
          label="Event"
          action="Emit"
          examples={eventExamples}
          onSend={(event, payload) => shell?.emit(event as keyof NativeEvents, payload)}
        />
        <Log calls={calls} onClear={() => shell?.clearCalls()} />
      </div>
    </div>
  );
}
