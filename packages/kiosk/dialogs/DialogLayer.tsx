import { createContext, type ReactNode, useContext, useId } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { Portal, PortalHost } from 'react-native-teleport';

/** The name of the layer around the screens, if there is one. */
const LayerName = createContext<string | undefined>(undefined);

/**
 * Shows the dialogs of its children above all of them. They stay in the same window, so a touch in a
 * dialog reaches the views around this layer.
 */
export function DialogLayer({ children }: { children: ReactNode }) {
  const name = useId();
  return (
    <LayerName value={name}>
      {children}
      {Platform.OS !== 'web' && <PortalHost name={name} style={StyleSheet.absoluteFill} />}
    </LayerName>
  );
}

/** Whether dialogs have a layer of their own. Without one they need a window. */
export const useHasDialogLayer = () => useContext(LayerName) !== undefined;

/** Moves a dialog to the layer. Browsers do that by themselves. */
export function OnDialogLayer({ children }: { children: ReactNode }) {
  const name = useContext(LayerName);
  if (!name || Platform.OS === 'web') return children;
  return <Portal hostName={name}>{children}</Portal>;
}
