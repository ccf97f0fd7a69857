/*
 * Renders the state of the screens, the player and the safe area as one phone. Tab stacks lie at
 * the bottom and modals follow as portals in the body. The tabs and the lower modals become
 * `inert` while something covers them, so that neither pointer nor keyboard reaches them.
 */
import './phone.css';

import { useLayoutEffect } from 'react';
import { createPortal } from 'react-dom';

import { onlyRoot } from '../address';
import { heights } from '../native/device';
import { usePlayer } from '../native/player';
import { cardTop, smallPlayerHeight, useSafeArea } from '../native/safeArea';
import { type Stack, useScreens } from '../native/screens';
import { Notification } from './Notification';
import { Player } from './Player';
import { QuestionDialog } from './QuestionDialog';
import { ScreenView } from './ScreenView';
import { TabBar } from './TabBar';

/**
 * The keys become names of CSS custom properties: `cardTop` ends up as `--cardTop`, in pixels.
 */
const sizes = Object.entries({ ...heights, smallPlayer: smallPlayerHeight, cardTop });

export function Phone() {
  const { modals, tab, tabs } = useScreens();
  const { isLarge: isPlayerLarge } = usePlayer();
  const { bottom, top } = useSafeArea();

  // A layout effect sets the sizes before the browser paints. The event must come last, or its
  // listeners would measure the old values.
  useLayoutEffect(() => {
    const { style } = document.documentElement;
    style.setProperty('--safe-top', `${top}px`);
    style.setProperty('--safe-bottom', `${bottom}px`);
    for (const [name, height] of sizes) style.setProperty(`--${name}`, `${height}px`);
    dispatchEvent(new Event('resize')); // Keld's screens then measure the insets anew
  }, [bottom, top]);

  // The tab bar depends on the top screen of the current tab, even while a modal covers it.
  const front = tabs.find(({ name }) => name === tab)?.screens.at(-1);
  return (
    <main className="phone">
      <div className="tabs" inert={modals.length > 0 || isPlayerLarge}>
        {tabs.map(stack => (
          <StackView key={stack.name} stack={stack} isInFront={stack.name === tab} />
        ))}
        {!onlyRoot && front?.hasTabBar && <TabBar />}
      </div>
      {modals.map((stack, index) =>
        // Keld's overlays are children of the body. A modal must be one, too, to cover older overlays.
        createPortal(
          <div
            className={`phone modal ${stack.kind}`}
            role="dialog"
            aria-label={stack.screens.at(-1)!.title}
            inert={index < modals.length - 1 || isPlayerLarge}>
            <StackView stack={stack} isInFront />
          </div>,
          document.body,
          stack.screens[0].id,
        ),
      )}
      <Player isCovered={modals.length > 0} />
      <QuestionDialog />
      {!onlyRoot && <Notification />}
    </main>
  );
}

/**
 * Covered screens are rendered too, so they stay mounted and keep their state. Only the last one
 * can be in front.
 */
function StackView({ stack, isInFront }: { stack: Stack; isInFront: boolean }) {
  return stack.screens.map(screen => (
    <ScreenView
      key={screen.id}
      screen={screen}
      stack={stack}
      isInFront={isInFront && screen === stack.screens.at(-1)}
    />
  ));
}
