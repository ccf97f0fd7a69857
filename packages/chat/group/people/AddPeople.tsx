/*
 * Draws a list item with a round icon whose look the caller chooses.
 */
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';

import { KitIconCircle, KitListItem } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

type Circle = ComponentProps<typeof KitIconCircle>;

/**
 * Both styles are spread onto the circle after its fixed size and colour. Their types come from
 * KitIconCircle, so they follow its props.
 */
interface AddPeopleProps extends Pick<Circle, 'backgroundColor' | 'circleStyle'> {
  icon: Circle['name'];
  onPress(): void;
}

/** The row above the members that leads to the invite screen. */
export function AddPeople({ icon, onPress, ...circle }: AddPeopleProps) {
  const { t } = useTranslation('messaging');
  return (
    <KitListItem
      title={t('addPeopleButton')}
      subtitle={t('byNamePhoneOrEmail')}
      rightIcon=""
      minHeight={80}
      ImageComponent={
        <KitIconCircle name={icon} circleSize={36} color={KitColors.N0} {...circle} />
      }
      onPress={onPress}
    />
  );
}
