import { useTranslation } from 'react-i18next';

import type { ChatPerson } from './ChatPerson';
import { PersonLine } from './PersonLine';
import { ReportDialog, type ReportDialogProps } from './ReportDialog';

interface ReportUserModalProps extends ReportDialogProps {
  userToReport?: ChatPerson | null;
}

/** Asks why a person is reported. It stays open until the caller closes it. */
export function ReportUserModal({ userToReport, ...props }: ReportUserModalProps) {
  const { t } = useTranslation('messaging');
  if (!userToReport) return null;
  return (
    <ReportDialog
      {...props}
      title={t('reportPerson')}
      instructions={t('reportThisPersonInstructions')}>
      <PersonLine user={userToReport} />
    </ReportDialog>
  );
}
