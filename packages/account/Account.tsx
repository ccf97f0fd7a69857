import { BlockPageApp, type BlockPageAppProps } from '~/blocks/page/BlockPageApp';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { LeftNavType } from '~/kit/navigation/LeftNavButton';
import { NativeTopBarStyle } from '~/kit/ShellAction';

interface AccountProps extends Omit<BlockPageAppProps, 'url' | 'data'> {
  appKey: string;
  /** The page requires a complete address before its large button saves anything. */
  addressRequired?: boolean;
  excludeCloseButton?: boolean;
  excludeEntryAnimation?: boolean;
  excludeLogoutButton?: boolean;
}

/** The root "Account": the user's profile and how they sign in. */
export const Account = ({
  excludeCloseButton = false,
  excludeEntryAnimation = false,
  excludeLogoutButton = false,
  ...props
}: AccountProps) => (
  <BlockPageApp
    authProviderId={QUENTERRA_AUTH_PROVIDER_ID}
    leftNavButtonStyle={LeftNavType.Back}
    {...props}
    theme="light"
    topBarStyle={NativeTopBarStyle.Hidden}
    url={`${getEnvironment().feedsService}/profile/${props.appKey}/user`}
    includeCloseButton={!excludeCloseButton}
    animationEnabled={!excludeEntryAnimation}
    includeLogoutButton={!excludeLogoutButton}
  />
);
