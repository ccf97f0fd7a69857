import { createContext, type ReactNode, useContext } from 'react';

const ScreenshotContext = createContext<string | undefined>(undefined);

/**
 * The shell sets `screenshotAppKey` while it takes screenshots for the app stores. Callouts and
 * prompts must not show then.
 */
export function ScreenshotContextProvider(props: {
  props: { screenshotAppKey?: string };
  children?: ReactNode;
}) {
  return (
    <ScreenshotContext value={props.props.screenshotAppKey}>{props.children}</ScreenshotContext>
  );
}

export const useScreenshotAppKey = () => useContext(ScreenshotContext);
