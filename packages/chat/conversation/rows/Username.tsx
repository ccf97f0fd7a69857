import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { userIdSelector } from '~/chatCore/store/chatSelectors';
import { dateFormats, dateFormatter, timeFromNow } from '~/kit/dates';
import { hostPlatform } from '~/kit/host';
import { KitLink, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { PersonProps } from './PersonProps';
import { ADMIN_USER_ID } from './senderOf';
import { UserPopup } from './UserPopup';

interface UsernameProps extends PersonProps {
  /** When the message was sent, in milliseconds. */
  time: number;
  /** Shows how long ago that was. */
  isRelative?: boolean;
  /** Shows the time in brackets. */
  isQuote?: boolean;
  isPopupOpen?: boolean;
  setPopupOpen?(isOpen: boolean): void;
}

/** The name of a sender, and the time of the message. */
export function Username({
  time,
  isRelative,
  isQuote,
  isPopupOpen,
  setPopupOpen,
  ...person
}: UsernameProps) {
  const colors = useSchemeColors();
  const { user, disabled } = person;
  const isOther = useSelector(userIdSelector) !== user.userId && user.userId !== ADMIN_USER_ID;
  const hasPopup = hostPlatform === 'web' && isOther && !disabled;
  const when = isRelative ? timeFromNow(time) : dateFormatter(time, dateFormats.meetingTime);
  const look = { bold: true, fontSize: 16, color: colors.text, numberOfLines: 1 } as const;
  return (
    <View style={styles.line}>
      {hasPopup ? (
        <View style={styles.name}>
          <UserPopup {...person} isOpen={isPopupOpen || undefined} setIsOpen={setPopupOpen}>
            {/* in the plain element of the popup, a long name would not be truncated */}
            <View>
              <KitLink {...look} underline="hover">
                {user.nickname}
              </KitLink>
            </View>
          </UserPopup>
        </View>
      ) : (
        <KitText {...look} style={styles.name}>
          {user.nickname}
        </KitText>
      )}
      <KitText fontSize={12} style={styles.time}>
        {isQuote ? `[${when}]` : when}
      </KitText>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'baseline', gap: KitSpacing.s, maxWidth: '100%' },
  name: { flexShrink: 1, minWidth: 0 },
  time: { flexShrink: 0 },
});
