import { Recaptcha, RecaptchaAction } from '@google-cloud/recaptcha-enterprise-react-native';

/** Creates tokens that prove to the services that the user is not a robot. */
export interface RecaptchaClient {
  /** Returns a token for an action, such as "authorize_phone". */
  execute(action: string): Promise<string>;
}

/** Each site key is of one kind. */
export type RecaptchaKind = 'enterprise' | 'standard';

/** Phones have only the Enterprise kind: guests give and pay in web pages. */
export async function getRecaptchaClient(
  siteKey: string,
  _kind: RecaptchaKind,
): Promise<RecaptchaClient> {
  const client = await Recaptcha.fetchClient(siteKey);
  return { execute: action => client.execute(RecaptchaAction.custom(action)) };
}

/** Does nothing, because only web pages have a badge. */
export const hideRecaptchaBadge = () => () => {};
