import { useTranslation } from 'react-i18next';

import { ErrorNotice, KitText } from '~/kit/KitComponents';

interface SendingNoticeProps {
  /** A problem with the last attempt. */
  problem?: string;
  /** Whether it takes so long because an earlier request had no response. */
  isChecking: boolean;
}

/** Above the button that sends a gift or a pledge. */
export function SendingNotice({ problem, isChecking }: SendingNoticeProps) {
  const { t } = useTranslation('giving');
  if (problem) return <ErrorNotice message={problem} />;
  return (
    isChecking && (
      <KitText center role="status">
        {t('textCheckingLastRequest')}
      </KitText>
    )
  );
}
