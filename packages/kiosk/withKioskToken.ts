import { LoadError } from '~/kit/loading/bodyOf';
import { isUnauthorized } from '~/kit/utilities/failures';

export interface KioskToken {
  token: string;
  checkRefreshToken(): Promise<string>;
}

/** What each read of a kiosk sends. Nothing about families stays on the tablet. */
export interface KioskRead {
  token: string;
  signal: AbortSignal;
  skipCaching: true;
}

/** Reads with the kiosk's token. If the service refuses it and there is a new one, reads again. */
export async function withKioskToken<Data>(
  { token, checkRefreshToken }: KioskToken,
  signal: AbortSignal,
  load: (read: KioskRead) => Promise<Data>,
): Promise<Data> {
  try {
    return await load({ token, signal, skipCaching: true });
  } catch (error) {
    if (!(error instanceof LoadError) || !isUnauthorized(error.failure)) throw error;
    const renewed = await checkRefreshToken().catch(() => token);
    if (!renewed || renewed === token || signal.aborted) throw error;
    return load({ token: renewed, signal, skipCaching: true });
  }
}
