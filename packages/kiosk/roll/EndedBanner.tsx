import { useTranslation } from 'react-i18next';

import { KitInfoBanner } from '~/kit/KitComponents';

const isPast = (time?: string) => Date.parse(time ?? '') < Date.now();

/** Says that nobody can check in any more. */
export function EndedBanner({ endsAt }: { endsAt?: string }) {
  const { t } = useTranslation('check-in');
  return isPast(endsAt) && <KitInfoBanner icon="info" subtitle={t('textCheckInEnded')} />;
}
