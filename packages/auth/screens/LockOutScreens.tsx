import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitButton, KitContainedIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface LockOutProps {
  /** Goes back to the first step of the sign-in. */
  reset(): void;
}

interface NoticeProps {
  icon: IconName;
  title: string;
  subtitle: string;
  button: string;
}

const Notice = ({ icon, title, subtitle, button, reset }: NoticeProps & LockOutProps) => (
  <View role="alert" style={styles.screen}>
    <View style={styles.icon}>
      <KitContainedIcon name={icon} size="md" />
    </View>
    <KitText h1 center>
      {title}
    </KitText>
    <KitText center color={KitColors.N900}>
      {subtitle}
    </KitText>
    <KitButton color={KitColors.N1000} title={button} onPress={reset} marginTop={KitSpacing.m} />
  </View>
);

/** Shown when an account accepts no more codes by phone, until the user signs in another way. */
export function PhoneLoginDisabledScreen({ reset }: LockOutProps) {
  const { t } = useTranslation('auth');
  return (
    <Notice
      icon="message"
      title={t('phoneLoginDisabled')}
      subtitle={t('phoneLoginDisabledSubtitle')}
      button={t('logInAnotherWay')}
      reset={reset}
    />
  );
}

interface TooManyAttemptsScreenProps extends LockOutProps {
  /** In seconds, from the header "Retry-After". */
  retryAfter?: string | null;
  isEmailVerification: boolean;
}

/** Shown when too many wrong codes have blocked a phone number or e-mail address for a while. */
export function TooManyAttemptsScreen({
  reset,
  retryAfter,
  isEmailVerification,
}: TooManyAttemptsScreenProps) {
  const { t } = useTranslation(['auth', 'common']);
  const minutes = Math.ceil(parseInt(retryAfter || '', 10) / 60);
  const duration =
    minutes && minutes !== 60
      ? t('common:numMinutes', { count: minutes })
      : `1 ${t('common:hour').toLowerCase()}`;
  const verificationMethod = isEmailVerification
    ? t('auth:verificationMethodEmail')
    : t('auth:verificationMethodPhoneNumber');
  return (
    <Notice
      icon="clock"
      title={t('auth:tooManyAttempts')}
      subtitle={t('auth:tooManyAttemptsSubtitle', { verificationMethod, duration })}
      button={t('auth:backToLogin')}
      reset={reset}
    />
  );
}

const styles = StyleSheet.create({
  screen: { gap: KitSpacing.m, marginBottom: KitSpacing.xxxxxl },
  icon: { alignItems: 'center' },
});
