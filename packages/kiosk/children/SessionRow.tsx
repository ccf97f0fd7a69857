/*
 * Shows a child's session as a captioned list item with an edit icon. Callers choose the words for
 * a missing session: ChildDetailModal says that there is none, CreateGuestModal asks for a choice.
 */
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { FieldCaption } from '~/kit/fields/FieldCaption';
import { KitListItem } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { fieldLook } from '../inputs/fieldLook';

interface SessionRowProps {
  /** The session, or what to say without one. */
  title: string;
  /**
   * Without it the row still has its edit icon, but a press has no handler to call.
   */
  onPress?(): void;
}

/** The session of a child. A press opens the choice. */
export function SessionRow({ title, onPress }: SessionRowProps) {
  const { t } = useTranslation('check-in');
  return (
    <View>
      <FieldCaption label={t('textSession')} labelStyle={fieldLook.labelStyle} />
      <KitListItem
        title={title}
        capitalizeTitles={false}
        titleFontSize={18}
        rightIcon="edit"
        showRightIconOnAndroid
        iconColor={KitColors.N300}
        minHeight={74}
        onPress={onPress}
        style={{ marginBottom: KitSpacing.l }}
      />
    </View>
  );
}
