/*
 * Turns an app record, the tokens and the user's details into the one object that screens read.
 * Both functions only map their input: they load nothing and change nothing. Parts that the record
 * lacks become empty values, so that screens needn't check for them, but branding and the user can
 * be undefined.
 */
import type { UserInfo } from '~/auth/fetchUserInfo';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import type { Branding, ShellData } from '~/kit/ShellData';
import { imageTypeFromContentType } from '~/kit/utilities/images';
import type { AppRecord } from '~/service/AccountsService';

/**
 * An image without a link gives an empty string, so the fields built from it are never undefined.
 */
const dynamicLink = (image: any): string => image?._links?.dynamic?.href ?? '';

/** The logo and colours of an app. Undefined if it has no logo. */
export function getBranding(app: AppRecord): Branding | undefined {
  const branding = app._embedded?.branding;
  const logo = branding?._embedded?.['icon-logo-image'];
  // A logo proves that `branding` and its `_embedded` exist, which is why the lines below read
  // both without a check.
  if (!logo) return undefined;
  return {
    brandLogoId: logo.id,
    brandLogo: dynamicLink(logo),
    brandLogoSize: { width: logo.width, height: logo.height },
    brandLogoImageType: imageTypeFromContentType(logo.content_type),
    brandColor: branding.brand_color_hex,
    colorScheme: branding.app_color_scheme,
    iconBackgroundColor: branding.icon_background_color_hex,
    iconBackgroundImage: dynamicLink(branding._embedded['icon-background-image']),
    mobileIcon: branding.composite_images?.icon,
    silhouetteLogo: dynamicLink(branding._embedded['silhouette-logo-image']),
  };
}

/** Builds the data that all screens of a root can read with `useShellContext`. */
export function buildShellData(
  app: AppRecord,
  tokens: Pick<ShellData['tokens'], 'guest' | 'accessTokens' | 'person'>,
  userInfo?: UserInfo,
): Omit<ShellData, 'captchaConfig' | 'dispatchEvent'> {
  // With this default, a record that holds only the id "GRACE" still works: `appKey` is "GRACE",
  // `orgKey` and `customPath` are "", `features` is [] and `branding` is undefined.
  const parts = app._embedded ?? {};
  const customPath = parts['web-app']?.custom_path ?? '';
  // `tokens.user` is taken from `accessTokens`, and a null there becomes undefined. The caller
  // must add `captchaConfig` and `dispatchEvent`, which the return type leaves out.
  return {
    url: {
      host: '',
      customPath,
      headers: { 'tov-app-version': '', 'tov-keld-version': '', 'tov-device-os': '' },
    },
    appUrls: {},
    app: {
      appKey: app.id ?? '',
      orgKey: app.org_key ?? '',
      title: app.title ?? '',
      customPath,
      appStoreInfo: parts['app-store-info'] ?? {},
      branding: getBranding(app),
      features: parts['app-features'] ?? [],
      timezone: app.timezone,
      shortCode: app.short_code ?? '',
    },
    tokens: { ...tokens, user: tokens.accessTokens[QUENTERRA_AUTH_PROVIDER_ID] ?? undefined },
    user: userInfo && {
      id: userInfo.userID,
      profile: {
        id: userInfo.profileID ?? '',
        firstName: userInfo.firstName ?? '',
        lastName: userInfo.lastName ?? '',
        fullName: userInfo.fullName ?? '',
        photoUrl: userInfo.image ?? '',
        initials: userInfo.initials,
      },
    },
    global: { isAuthModalVisible: false },
  };
}
