/*
 * Wraps the not found message in the providers of AppWrapper, so that it can stand as a whole
 * page.
 */
import debug from 'debug';

import { hostPlatform } from '~/kit/host';

import { NotFoundPage } from '../NotFoundPage';
import { AppWrapper } from './AppWrapper';

const log = debug('keld:native-shell:routes:notFound');

export function NotFoundRoute() {
  log(`Launching not found screen in ${hostPlatform}`);
  return (
    <AppWrapper>
      <NotFoundPage />
    </AppWrapper>
  );
}
