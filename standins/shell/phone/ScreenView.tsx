import { type MouseEvent, useEffect, useRef, useState } from 'react';

import { type Content, getOwnTheme } from '../native/content';
import { isIos } from '../native/device';
import {
  dismiss,
  goBack,
  type Screen,
  showsTopBar,
  type Stack,
  useScreens,
} from '../native/screens';
import { BarElements, hasBarElements } from './BarElements';
import { Icon } from './Icon';
import { Notice } from './Notice';
import { RootView } from './RootView';
import { StatusBar } from './StatusBar';

interface ScreenViewProps {
  screen: Screen;
  stack: Stack;
  isInFront: boolean;
}

export function ScreenView({ screen, stack, isInFront }: ScreenViewProps) {
  const { content, hasStatusBar, id, isAtRoot, title, topBarStyle } = screen;
  const isFirst = stack.screens[0] === screen;
  const canLeave = isAtRoot && (!isFirst || stack.kind !== 'tab');
  // ignores the second press of a double click, which would also close the next screen
  const leave = (event: MouseEvent) => event.detail < 2 && (isFirst ? dismiss() : goBack());
  const isBarShown = showsTopBar(stack, screen);
  const hasElements = isFirst && stack.kind === 'tab' && hasBarElements(stack.name);

  // after a reload, a covered screen starts when it is visible again: its calls for the top bar would
  // change the bar of the screen in front
  const isCovered =
    useScreens().modals.some(({ kind }) => kind === 'modal') && stack.kind === 'tab';
  const [hasStarted, setStarted] = useState(false);
  if (isInFront && !isCovered && !hasStarted) setStarted(true);

  const ref = useRef<HTMLElement>(null);

  // moves the focus to the new screen, for users of keyboards and screen readers
  useEffect(() => {
    const isFocusLost = document.activeElement?.matches('body, [hidden] *, [inert] *');
    if (isInFront && isFocusLost && document.hasFocus()) ref.current?.focus();
  }, [isInFront]);

  return (
    <section
      ref={ref}
      tabIndex={-1}
      className="screen"
      aria-label={title}
      hidden={!isInFront}
      data-root-theme={getOwnTheme(screen.root ?? '', content)}
      data-bar={isBarShown ? topBarStyle : 'hidden'}
      data-below-bar={screen.isBelowTopBar || undefined}>
      {hasStatusBar && stack.kind !== 'kitModal' && <StatusBar />}
      {isBarShown && (
        <header className="top-bar">
          {canLeave && (
            <button aria-label={isFirst ? 'Close' : 'Back'} onClick={leave}>
              <Icon name={isFirst ? 'close' : isIos ? 'chevronLeft' : 'arrowLeft'} />
            </button>
          )}
          <h1 className={hasElements ? 'unseen' : undefined}>{title}</h1>
          {hasElements && <BarElements />}
        </header>
      )}
      <div className="content">{hasStarted && <ContentView id={id} content={content} />}</div>
    </section>
  );
}

function ContentView({ content, id }: { content: Content; id: string }) {
  if ('root' in content) return <RootView id={id} {...content} />;
  if ('url' in content) return <iframe src={content.url} title={content.url} />;
  return <Notice {...content} />;
}
