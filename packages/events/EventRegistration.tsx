/*
 * Works out and draws the registration block: a banner with the number of free spots and a button
 * for each link. `getRegistration` is separate from the component so that the page can first see
 * whether there is anything to show, then pass the result on as props.
 */
import { View } from 'react-native';

import { KitButton, KitInfoBanner } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import {
  type EventDetailFeed,
  getEventRegisterItem,
  getEventSchedule,
  getLinkButtons,
  getSpotsRemaining,
} from './eventFeed';

/** What the registration block of an event has to show. */
export function getRegistration(event: EventDetailFeed) {
  const spots = getSpotsRemaining(getEventSchedule(event));
  // `undefined` hides the banner: for an event without a register item, or one whose count is
  // `Infinity`. A count of 0 must be kept, as it stands for a full event.
  return {
    spotsRemaining: getEventRegisterItem(event) && spots !== Infinity ? spots : undefined,
    linkButtons: getLinkButtons(event),
  };
}

/** How many people can still register, and buttons to do so and to open other pages. */
export function EventRegistration({
  spotsRemaining,
  linkButtons,
}: ReturnType<typeof getRegistration>) {
  const colors = useSchemeColors();
  // A count of 2 reads "2 spots remaining", 1 reads "1 spot remaining", and 0 or less says that
  // registration is full. Button titles serve as keys, so they must differ within an event.
  return (
    <View style={{ gap: KitSpacing.m }}>
      {spotsRemaining !== undefined && (
        <KitInfoBanner
          icon="people"
          iconColor={colors.text}
          textColor={colors.text}
          subtitle={
            spotsRemaining > 0
              ? `${spotsRemaining} ${spotsRemaining === 1 ? 'spot' : 'spots'} remaining`
              : 'Registration is full'
          }
          style={{ backgroundColor: colors.hovered }}
        />
      )}
      {linkButtons.map(({ icon, title, onPress }) => (
        <KitButton
          key={title}
          title={title}
          icon={icon}
          iconSize={14}
          color={colors.textStrong === KitColors.N0 ? KitColors.N900 : KitColors.N1000}
          testID={title}
          onPress={onPress}
        />
      ))}
    </View>
  );
}
