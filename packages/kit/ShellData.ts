import type { ImageServiceType } from './constants';

/** The data that all screens share: the app, its tokens and the signed-in user. */
export interface ShellData {
  url: {
    host: string;
    customPath: string;
    headers: Record<string, string>;
  };
  /** URLs that the shell passes in. */
  appUrls: { loginWithPhoneSupportedCountriesUrl?: string; [name: string]: unknown };
  tokens: {
    guest: string;
    /** Access token of the platform's own provider; empty when nobody is signed in. */
    user?: string;
    /** Set only when a web page hosts the screen. */
    refresh?: string;
    /** The access tokens, by the id of their auth provider. */
    accessTokens: Readonly<Record<string, string | null>>;
    /** A different number for each person who signs in, known before `user`. Web hosts omit it. */
    person?: number;
  };
  /** Absent while nobody is signed in. */
  user?: {
    id: string;
    /** Set only when a web page hosts the screen. */
    email?: string;
    profile: UserProfile;
  };
  app: ShellApp;
  captchaConfig: { end_user_auth?: { site_key?: string }; [name: string]: unknown };
  global?: { isAuthModalVisible: boolean };
  /** The names of the flags that are on. Set only when a web page hosts the screen. */
  featureFlags?: string[];
  /** Set only when a web page hosts the screen. */
  org?: { timezone?: string; [name: string]: unknown };
  /** Sends an event to the root, for example to sign the user in. */
  dispatchEvent(event: ShellEvent): void;
}

export interface UserProfile {
  id: string;
  firstName?: string;
  lastName?: string;
  fullName: string;
  photoUrl: string;
  initials?: string;
}

export interface ShellApp {
  appKey: string;
  orgKey: string;
  internal?: boolean;
  title: string;
  customPath: string;
  appStoreInfo: { short_app_title?: string; [name: string]: unknown };
  /** Absent when the app has no logo. */
  branding?: Branding;
  features: { name: string; enabled: boolean }[];
  timezone?: { name: string };
  address?: { city: string; country: string; postal_code: string; state: string; street: string };
  phone?: string;
  shortCode: string;
}

export interface Branding {
  brandColor: string;
  brandLogoId: string;
  brandLogo: string;
  brandLogoImageType?: ImageServiceType;
  brandLogoSize?: { width: number; height: number };
  colorScheme: 'light' | 'dark';
  mobileIcon: string;
  silhouetteLogo: string;
  iconBackgroundColor: string;
  iconBackgroundImage: string;
}

export type ShellEvent =
  | { type: 'SET_SNACKBAR_MESSAGE'; payload?: string }
  | {
      type: 'AUTHENTICATE_USER';
      appKey?: string;
      orgKey?: string;
      source?: string;
      targetAuthProviderId?: string;
      customReturnUrl?: string;
      openInNewTab?: boolean;
    }
  | { type: 'REFRESH_TOKEN' }
  | { type: 'DEAUTHENTICATE_USER' }
  | { type: 'AUTH_CALLBACK'; payload?: { refresh?: string } }
  | { type: 'LOG_GA_EVENT'; payload?: { event?: string; data?: unknown } }
  | { type: 'LOG_GA_VIRTUAL_PAGEVIEW'; page?: string };

export const defaultShellData = {
  url: {
    host: '',
    customPath: '',
    headers: {
      'tov-app-version': '',
      'tov-keld-version': '',
      'tov-device-os': '',
      'qn-mobile-app': '',
    },
  },
  appUrls: {},
  tokens: { guest: '', user: '', refresh: '', accessTokens: {} },
  user: { id: '', profile: { id: '', fullName: '', photoUrl: '' } },
  app: {
    appKey: '',
    orgKey: '',
    internal: false,
    title: '',
    customPath: '',
    appStoreInfo: {},
    branding: {
      brandColor: '',
      brandLogoId: '',
      brandLogo: '',
      colorScheme: 'light',
      mobileIcon: '',
      silhouetteLogo: '',
      iconBackgroundColor: '',
      iconBackgroundImage: '',
    },
    features: [],
    address: { city: '', country: '', postal_code: '', state: '', street: '' },
    phone: '',
    shortCode: '',
  },
  captchaConfig: {},
  dispatchEvent() {},
} satisfies ShellData;
