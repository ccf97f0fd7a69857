/*
 * Creates a setup intent for a sample guest and shows the payment fields that confirm it. The
 * captcha provider surrounds the form, because the form's request needs a captcha answer as well
 * as a guest token. The client secret from that request opens the fields; the button then confirms
 * through their ref and writes the outcome below.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { GoogleCaptchaProvider, useCaptcha } from '~/auth/captcha/GoogleCaptchaProvider';
import { type PaymentForm, PaymentFields } from '~/giving/payment/PaymentFields';
import { PaymentsService } from '~/giving/services/PaymentsService';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitButton, KitText, LoadStatus } from '~/kit/KitComponents';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { KitSpacing } from '~/kit/tokens';
import { getGuestToken } from '~/service/guestToken';

import { Specimen } from '../Specimen';

/** The payment processor's fields for a new card or bank account, as a guest sees them. */
export default function PaymentPage() {
  return (
    <GoogleCaptchaProvider feature="giving" hideBadge>
      <Specimen title="Add payment method">
        <NewPaymentMethod />
      </Specimen>
    </GoogleCaptchaProvider>
  );
}

function NewPaymentMethod() {
  const { fetchCaptcha } = useCaptcha();
  const form = useRef<PaymentForm>(null);
  const { running, run } = useOneAtATime();
  const [result, setResult] = useState('');

  // The guest token is awaited before the captcha, since the properties of the request are
  // evaluated in order. If either of them fails, no request is sent.
  const intent = useLoad(['specimen-setup-intent'], async () => {
    const answer = await PaymentsService.CreateSetupIntentRequest({
      token: await getGuestToken(),
      data: {
        app_key: 'CHURCH',
        verification_token: await fetchCaptcha('submit_guest_gift'),
        _embedded: {
          profile: {
            email: 'ann@people.example',
            first_name: 'Ann',
            last_name: 'Lee',
            _embedded: {},
          },
        },
      },
    });
    return bodyOf(answer)?.client_secret;
  });

  async function add() {
    const answer = await form.current?.confirm(location.href);
    // Success is judged by the presence of setupIntent alone. Each attempt replaces the text of
    // the one before.
    setResult(answer?.setupIntent ? 'Payment method added' : `Failed: ${answer?.error}`);
  }

  // The fields can't be opened without a client secret, so the status of the load stands in their
  // place as long as there is none.
  if (!intent.data) return <LoadStatus load={intent} />;
  return (
    <View style={styles.form}>
      <PaymentFields ref={form} clientSecret={intent.data} isTestAccount />
      <KitButton title="Add" isLoading={running === 'add'} onPress={() => run('add', add)} />
      <KitText>{result}</KitText>
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: KitSpacing.l } });
