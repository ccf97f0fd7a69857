/*
 * Shows a person's photo and name, and below them a row for the e-mail address and one for the
 * phone number, as far as the profile has them. Each row gets a text to show and an address to
 * open, and Contact decides by platform whether the address is used.
 */
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitAvatar, KitIcon, KitLink, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { formatPhoneNumber } from '~/kit/utilities/formatPhoneNumber';
import { createImageUrl } from '~/kit/utilities/images';

import type { EndUserProfile } from '../groupRecords';
import { getMessageAddress } from './contactLinks';
import { getFullName } from './getFullName';

/** How to reach a person. Phones open the e-mail address and the number in other apps. */
export function UserContactSheet({ person }: { person: EndUserProfile }) {
  // The number is used twice: formatted for reading, and as stored for getMessageAddress, which
  // needs a leading plus to recognise a country code.
  const { email, phone, _embedded } = person;
  const name = getFullName(person);
  // The rows end in `: null` because `email && …` would put an empty string straight into a View,
  // and React Native allows text only inside a text component.
  return (
    <View style={styles.sheet}>
      <KitAvatar size={64} imageUrl={createImageUrl(_embedded?.photo?.id)} nickname={name} />
      <KitText role="heading" extraBold fontSize={22} color={KitColors.N900}>
        {name}
      </KitText>
      {email ? <Contact icon="email" text={email} address={`mailto:${email}`} /> : null}
      {phone ? (
        <Contact icon="phone" text={formatPhoneNumber(phone)} address={getMessageAddress(phone)} />
      ) : null}
    </View>
  );
}

/**
 * On the web the text can be selected for copying and `address` is ignored; elsewhere it is a
 * link.
 */
const Contact = (props: { icon: IconName; text: string; address: string }) => (
  <View style={styles.contact}>
    <KitIcon name={props.icon} size={20} color={KitColors.N600} />
    {hostPlatform === 'web' ? (
      <KitText selectable color={KitColors.N900}>
        {props.text}
      </KitText>
    ) : (
      <KitLink href={props.address} color={KitColors.N900}>
        {props.text}
      </KitLink>
    )}
  </View>
);

const styles = StyleSheet.create({
  sheet: { gap: KitSpacing.m },
  contact: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m },
});
