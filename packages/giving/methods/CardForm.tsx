/*
 * Holds the expiry and postal code in local state, which starts from the saved card, and sends all
 * three values in one update. The setters keep impossible numbers out while the donor types, and
 * the update puts the card's own values in place of emptied fields. The result goes through the
 * shared write hook, which is also told which loaded data is out of date.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useWrite } from '~/auth/useWrite';
import { KitButton, KitInput } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { accountLoads } from '../accountLoads';
import { explainFailure } from '../explainFailure';
import { type PaymentInstrument, PaymentsService } from '../services/PaymentsService';

/** Changes the expiry and the postal code of a card. A field that is 0 or empty changes nothing. */
export function CardForm({ card }: { card: PaymentInstrument }) {
  // The first namespace is the default one, so only texts from the second need the "common:"
  // prefix.
  const { t } = useTranslation(['giving', 'common']);
  // The card's values are read only when the form mounts. If the same card loads again, what the
  // donor has typed stays.
  const [month, setMonth] = useState(card.exp?.month ?? 0);
  const [year, setYear] = useState(card.exp?.year ?? 0);
  const [postalCode, setPostalCode] = useState(card.postal_code ?? '');
  const { running, write } = useWrite<'saving'>();

  // Refused text leaves the state alone, so the field shows the old number again: after 1, typing
  // 2 gives 12, but typing 3 would give 13 and is ignored. Two digits must pass even with a
  // leading zero, because an empty field shows "0" and typing 5 there gives "05", which becomes 5.
  function setMonthIfValid(text: string) {
    if (/^\d{0,2}$/.test(text) && Number(text) <= 12) setMonth(Number(text));
  }

  // Runs at each keystroke, so 2, 20 and 202 must pass on the way to 2027. The number of digits
  // isn't limited, because "02027" typed after the shown zero also counts as 2027.
  function setYearIfValid(text: string) {
    if (/^\d*$/.test(text) && Number(text) <= 9999) setYear(Number(text));
  }

  // Month and year travel together, so an emptied one must be filled in from the card. For a card
  // that expires in 4/2027, clearing the month and typing 2029 sends 4 and 2029.
  const updateCard = () =>
    write('saving', {
      send: token =>
        PaymentsService.UpdateInstrument({
          id: card.id,
          token,
          body: {
            exp: { year: year || (card.exp?.year ?? 0), month: month || (card.exp?.month ?? 0) },
            postal_code: postalCode || card.postal_code,
          },
        }),
      explain: response => explainFailure(response, t),
      invalidates: [accountLoads],
      message: t('cardUpdated'),
    });

  return (
    <>
      <View style={styles.row}>
        <KitInput
          label={t('expMonth')}
          placeholder={t('expMonth')}
          inputMode="numeric"
          value={`${month}`}
          onChangeText={setMonthIfValid}
          style={styles.half}
        />
        <KitInput
          label={t('expYear')}
          placeholder={t('expYear')}
          inputMode="numeric"
          value={`${year}`}
          onChangeText={setYearIfValid}
          style={styles.half}
        />
      </View>
      <KitInput
        label={t('zipPostalCode')}
        placeholder={t('zipPostalCode')}
        value={postalCode}
        onChangeText={setPostalCode}
      />
      <KitButton
        secondary
        title={t('common:buttonTitleUpdate')}
        isLoading={Boolean(running)}
        onPress={() => void updateCard()}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.m },
  half: { flex: 1 },
});
