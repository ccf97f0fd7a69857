import { dismissHostedModal } from '../NativeHelpers';
import { PlatformBridge } from '../PlatformBridge';
import { LeftNavButton, LeftNavType } from './LeftNavButton';

/** The left button of a root that is the first screen of the shell's own stack: it closes that stack. */
export const DismissButton = () => (
  <LeftNavButton
    type={LeftNavType.Dismiss}
    onPress={() => (PlatformBridge ? PlatformBridge.dismiss() : dismissHostedModal())}
  />
);
