import { createContext, type ReactNode, useContext } from 'react';

const ScreenshotContext = createContext<string | undefined>(undefined);

/** While the shell takes pictures for the app stores, callouts and prompts stay away. */
export function ScreenshotContextProvider(props: {
  props: { screenshotAppKey?: string };
  children?: ReactNode;
}) {
  return (
    <ScreenshotContext value={props.props.screenshotAppKey}>{props.children}</ScreenshotContext>
  );
}

export const useScreenshotAppKey = () => useContext(ScreenshotContext);
