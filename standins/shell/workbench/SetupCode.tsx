/*
 * Shows staff the codes for a kiosk and, while the phone's camera is open, lets them hold a QR
 * code or another phone before it. The church, its codes and the link are worked out once, as the
 * module loads, and follow the first app in the fixture.
 */
import settings from '#settings';

import apps from '../../services/fixtures/apps.json';
import kioskCodes from '../../services/fixtures/kiosk-codes.json';
import type { Shell } from '../phone/start';

const [church] = apps;
/**
 * The two fixtures must agree: the first app needs an entry with its id among the kiosk codes, or
 * reading `long_code` below throws as the module loads.
 */
const codes = kioskCodes.find(({ id }) => id === church.id)!;

/**
 * `URLSearchParams` escapes the values, so a key that contains `&` would still be one parameter.
 */
const link = `https://${settings.setupLinkHost}/link/check-in-setup?${new URLSearchParams({
  app_key: church.id,
  org_key: church.org_key,
  long_code: codes.long_code,
})}`;

export interface SetupCodeProps extends Pick<Shell, 'camera'> {
  isCameraOpen: boolean;
}

/** The page of the church's dashboard from which staff set up a kiosk. */
export const SetupCode = ({ camera, isCameraOpen }: SetupCodeProps) => (
  <section className="setup-code" aria-label="Kiosk">
    <p>
      {church.title} sets up kiosks with the app key <strong>{church.id}</strong> and the code{' '}
      <strong>{codes.short_code}</strong>.
    </p>
    {isCameraOpen && (
      <>
        <button onClick={() => camera.hold(link)}>Hold the QR code before the camera</button>
        <button onClick={() => void camera.holdPhone()}>
          Hold the phone of another window before the camera
        </button>
      </>
    )}
  </section>
);
