/*
 * Puts a phone in an iframe beside its controls and mirrors its state in React. The controls call
 * the shell, `PhoneFrame` reports back through `update`, and the copied values render the panels
 * anew. Device, theme and app are part of the iframe's address, so a change to one of them loads a
 * new phone, whereas size only changes the frame. Until the first report there is no shell, and
 * the panels for the car, the kiosk and the printer stay hidden.
 */
import './workbench.css';

import { useState } from 'react';

import type { NativeEvents } from '~/kit/PlatformBridge';

import { feedsUrl } from '../native/app';
import type { Call } from '../native/bridge';
import type { Orientation } from '../native/turning';
import type { Shell } from '../phone/start';
import { getExampleProps, rootTable } from '../rootTable';
import { Car, type CarState } from './Car';
import { Choice } from './Choice';
import { eventExamples } from './eventExamples';
import { Log } from './Log';
import { PhoneFrame, type Size, sizes } from './PhoneFrame';
import { Printer } from './Printer';
import { Sender } from './Sender';
import { SetupCode, type SetupCodeProps } from './SetupCode';
import { useSessionState } from './useSessionState';

/** The workbench: a stand-in phone, controls to start roots and send events, and a log of calls. */
export function Workbench() {
  // These four choices are stored under the names given here, so they outlast a reload of the
  // workbench. The state below them starts afresh.
  const [device, setDevice] = useSessionState<string>('device', 'ios');
  const [app, setApp] = useSessionState<string>('app', 'CHURCH');
  const [size, setSize] = useSessionState<Size>('size', 'Phone');
  const [theme, setTheme] = useSessionState<string>('theme', 'light');
  // Undefined until the phone first reports, hence the `shell?.` in the handlers.
  const [shell, setShell] = useState<Shell>();
  const [roots, setRoots] = useState<readonly string[]>([]);
  const [calls, setCalls] = useState<Call[]>([]);
  const [orientation, setOrientation] = useState<Orientation>('portrait');

  const [hasCar, setCar] = useState(false);
  const [kiosk, setKiosk] = useState<SetupCodeProps>();
  const [carState, setCarState] = useState<CarState>();

  const plug = () => {
    if (hasCar) shell?.car.unplug();
    else shell?.car.plugIn();
    setCar(!hasCar);
  };

  // Takes a snapshot of everything that the panels show. If the same shell object arrives again,
  // `setShell` alone makes React render nothing, so what has changed inside it must be copied out
  // here.
  const update = (phone: Shell) => {
    // Makes the phone's shell reachable from the workbench's own window, for example as `shell` in
    // the browser's console.
    window.shell = phone;
    setShell(phone);
    setRoots(phone.registry.getAppKeys());
    // The copy gives React a new array each time. An array that had merely grown in place would
    // count as unchanged, and the log would stay as it was.
    setCalls([...phone.calls]);
    setOrientation(phone.getScreenOrientation());
    // The kiosk's panels follow the root in front: as soon as another root is there, the setup
    // code and the printer disappear.
    const isKiosk = phone.getFrontRoot() === 'CheckInKiosk';
    setKiosk(isKiosk ? { camera: phone.camera, isCameraOpen: phone.camera.isOpen() } : undefined);
    // This object is new in each update, so each report leads to a render. The printer's state and
    // labels rely on that, because they are read from the shell while rendering.
    setCarState({ screen: phone.car.getScreen(), playing: phone.nowPlaying() });
  };

  // Offers only roots that `rootTable` knows, and none before the phone has reported. The example
  // properties are spread last, so an `appKey` among them wins over 'CHURCH'.
  const examples = Object.fromEntries(
    roots
      .filter(root => rootTable[root])
      .map(root => [root, { appKey: 'CHURCH', ...getExampleProps(root, feedsUrl) }]),
  );
  return (
    <div className="workbench">
      <PhoneFrame
        address={`/?device=${device}&theme=${theme}&app=${app}`}
        size={size}
        orientation={orientation}
        onChange={update}
      />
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
            onChange={name => {
              setCar(false); // the other phone isn't plugged in
              setDevice(name);
            }}
          />
          <Choice
            label="App"
            options={{ CHURCH: 'One church', NETWORK: 'Campuses' }}
            value={app}
            onChange={setApp}
          />
          <Choice
            label="Theme"
            options={{ light: 'Light', dark: 'Dark' }}
            value={theme}
            onChange={setTheme}
          />
          <Choice label="Size" options={sizes} value={size} onChange={setSize} />
          <button onClick={() => shell?.turn()}>Turn the phone</button>
          <button onClick={() => shell?.restart()}>Restart the app</button>
          <button onClick={plug}>{hasCar ? 'Unplug the car' : 'Plug in the car'}</button>
        </div>
        {hasCar && shell && carState && <Car shell={shell} {...carState} />}
        {kiosk && <SetupCode {...kiosk} />}
        {kiosk && shell && (
          <Printer
            printer={shell.printer}
            state={shell.printer.getState()}
            labels={shell.printer.getLabels()}
          />
        )}
        <Sender
          label="Root"
          action="Start"
          examples={examples}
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
