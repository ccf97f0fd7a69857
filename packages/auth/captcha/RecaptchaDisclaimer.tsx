/*
 * Shows the translated reCAPTCHA notice as small text, centred and worded for the Enterprise kind
 * unless the caller chooses otherwise.
 */
import { useTranslation } from 'react-i18next';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { KitText } from '~/kit/KitComponents';

interface RecaptchaDisclaimerProps {
  isEnterprise?: boolean;
  center?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The notice that reCAPTCHA requires when its badge is hidden. */
export function RecaptchaDisclaimer({
  isEnterprise = true,
  center = true,
  style,
}: RecaptchaDisclaimerProps) {
  const { t } = useTranslation('common');
  // The inserted word brings its own leading space, so the standard wording has no gap in its
  // place.
  return (
    <View style={style}>
      <KitText fontSize={14} lineHeight={20} center={center}>
        {t('recaptchaDisclaimer', { enterprise: isEnterprise ? ` ${t('enterprise')}` : '' })}
      </KitText>
    </View>
  );
}
