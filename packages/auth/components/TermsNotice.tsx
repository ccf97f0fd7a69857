import { Trans } from 'react-i18next';

import settings from '#settings';

import { KitLink, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

/** The terms that users accept when they sign in. */
export const TermsNotice = () => (
  <KitText center fontSize={14} marginTop={KitSpacing.xl}>
    <Trans
      i18nKey="common:quenterraDisclaimer"
      components={{
        termsLink: <KitLink fontSize={14} href={settings.termsPage} />,
        privacyLink: <KitLink fontSize={14} href={settings.privacyPage} />,
      }}
    />
  </KitText>
);
