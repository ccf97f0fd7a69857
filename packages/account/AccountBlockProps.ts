import type { BlockProps } from '~/blocks/BlockData';
import type { ShellAction } from '~/kit/ShellAction';

/** One value that an action carries. It goes back to the service as it came, but for the value. */
export interface AccountSetting {
  /** Its key, such as "app_user_first_name". */
  tovid: string;
  type?: string;
  feature?: string;
  value?: unknown;
  defaultValue?: string;
}

/**
 * One part of the account that the user may change. With the handler "appUser" this happens here,
 * otherwise the action opens another page.
 */
export interface AccountAction extends ShellAction {
  /** Where the settings are sent. */
  updateUrl?: string;
  settings?: AccountSetting[];
  /** Only for the phone number: whether people can sign in with it. */
  loginWithPhoneSupported?: boolean;
  phoneVerifiable?: boolean;
  confirmPhoneUrl?: string;
  unlinkPhoneUrl?: string;
  /** Only for the e-mail address. */
  confirmEmailAccountVerificationCodeUrl?: string;
}

export interface PhoneRecord {
  /** The digits of the national number. Null if the service has none. */
  significant?: string | null;
  country?: { region_code?: string; calling_code?: string } | null;
}

export interface LoggedInAuthProvider {
  id?: string;
  title?: string;
  icon?: string;
  color?: string;
}

/** What the service says about the account. Each part without an action can't be changed. */
export interface AccountBlockProps extends BlockProps {
  /** The id of the user. */
  id?: string;
  profileID?: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  /** URL template of the photo. */
  image?: string;
  phoneNumber?: string | null;
  phoneNumberObj?: PhoneRecord | null;
  /** The number with which the user can sign in. */
  verifiedPhoneNumber?: PhoneRecord | null;
  /** Midnight of the day, with an offset. */
  dateOfBirth?: string;
  addressLine1?: string;
  addressLine2?: string;
  city?: string;
  state?: string;
  country?: string;
  postalCode?: string;
  appTitle?: string;
  loggedInAuthProvider?: LoggedInAuthProvider;
  /** The account was deleted, perhaps on another device. */
  accountDeleted?: boolean;
  updateAccountAction?: AccountAction;
  updateProfileAction?: AccountAction;
  updateEmailAction?: AccountAction;
  updatePhoneAction?: AccountAction;
  updatePasswordAction?: AccountAction;
  deleteAccountAction?: AccountAction;
}
