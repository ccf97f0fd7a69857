/*
 * Puts the list into a sheet whose header already has the title, so the list shows none. The
 * caller owns the state: both ways to close only call `toggleModal`, and `visible` has to follow.
 */
import { useTranslation } from 'react-i18next';

import { FullScreenSheet } from '../sheets/FullScreenSheet';
import { SheetHeader } from '../sheets/SheetHeader';
import { ReadingPlanList } from './ReadingPlanList';

interface ReadingPlanModalProps {
  visible?: boolean;
  toggleModal(): void;
}

/** The sheet with the days of the reader's plan. */
export function ReadingPlanModal({ visible = false, toggleModal }: ReadingPlanModalProps) {
  const { t } = useTranslation('bible');
  return (
    <FullScreenSheet isVisible={visible} onClose={toggleModal}>
      <SheetHeader type="dismiss" title={t('pageTitleReadingPlan')} onPress={toggleModal} />
      <ReadingPlanList />
    </FullScreenSheet>
  );
}
