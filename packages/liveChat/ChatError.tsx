import { useTranslation } from 'react-i18next';

import { ChatNotice } from './ChatNotice';

/** Shown while the chat can't be loaded. */
export function ChatError() {
  const { t } = useTranslation('liveChat');
  return <ChatNotice title={t('chatErrorTitle')} text={t('chatErrorSubtitle')} />;
}
