import { Recaptcha, RecaptchaAction } from '@google-cloud/recaptcha-enterprise-react-native';

/** Proves to the services that a person acts, and no robot. */
export interface RecaptchaClient {
  /** Gives a token for one action, which is known by its name. */
  execute(action: string): Promise<string>;
}

export async function getRecaptchaClient(siteKey: string): Promise<RecaptchaClient> {
  const client = await Recaptcha.fetchClient(siteKey);
  return { execute: action => client.execute(RecaptchaAction.custom(action)) };
}

/** Only web pages have a badge. */
export const hideRecaptchaBadge = () => () => {};
