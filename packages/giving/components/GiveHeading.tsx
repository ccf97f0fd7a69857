/*
 * Loads the heading of a terminal and shows it as the title of the page, falling back to a
 * translated title with the app's name when there is no text.
 */
import { useTranslation } from 'react-i18next';

import { KitText } from '~/kit/KitComponents';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';

import { DonationsService } from '../services/DonationsService';
import type { DonationTerminal } from '../services/DonationTerminal';

/** The heading that the church has written, or else "Give to" and the name of its app. */
export function GiveHeading({ terminal }: { terminal: DonationTerminal }) {
  const { t } = useTranslation('giving');
  const { app } = useShellContext();
  const terminalId = terminal._embedded?.terminal?.id ?? '';
  // The terminal's id is part of the key and is handed from there to the loader, so another
  // terminal gets a heading of its own instead of the previous one.
  const heading = useLoad(
    ['giving-heading', terminalId],
    async ({ signal }, terminal_id) => {
      const body = bodyOf(await DonationsService.GetDonationBranding({ terminal_id, signal }));
      return body?.text ?? '';
    },
    { isPublic: true },
  );
  return (
    <KitText h1 center role="heading" aria-level={1}>
      {heading.status === 'loading'
        ? ' ' // keeps its place
        : heading.data || t('titleGiveToApp', { appTitle: app.title })}
    </KitText>
  );
}
