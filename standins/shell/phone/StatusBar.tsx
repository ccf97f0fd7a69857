/*
 * Draws a decorative status bar from fixed text and shapes, which `aria-hidden` keeps from screen
 * readers.
 */
import { heights } from '../native/device';

/** The time, network and battery of the phone. They never change. */
export function StatusBar() {
  // A device with a status bar height of 0 gets no element at all, so neither the time nor the
  // icons can show there.
  if (!heights.statusBar) return null;
  return (
    <div className="status-bar" aria-hidden="true">
      <span>10:30</span>
      <svg viewBox="0 0 68 14">
        <path d="M1 10h3v3H1zM6 7.5h3V13H6zM11 4.5h3V13h-3zM16 1h3v12h-3z" />
        <path d="M33 12.6l2.6-3a3.6 3.6 0 00-5.2 0zM28 7.2a7 7 0 0110 0l1.6-1.8a9.6 9.6 0 00-13.2 0z" />
        <path d="M46.5 1h16A2.5 2.5 0 0165 3.5v7a2.5 2.5 0 01-2.5 2.5h-16A2.5 2.5 0 0144 10.500v-7A2.500 2.500 0 0146.500 1zm0 1.200A1.300 1.300 0 0045.200 3.500v7a1.300 1.300 0 001.300 1.300h16a1.300 1.300 0 001.300-1.300v-7a1.300 1.300 0 00-1.300-1.300z" />
        <path d="M46.500 3.500h12v7h-12zM66 5v4a2.200 2.200 0 001.400-2A2.200 2.200 0 0066 5z" />
      </svg>
    </div>
  );
}
