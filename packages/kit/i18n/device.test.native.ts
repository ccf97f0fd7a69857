/*
 * Sets a German locale first and requires the modules only inside the test, because the locale is
 * read once, on import. Loading the i18n index also sets the locale of the dates, which the last
 * check needs.
 */
import { I18nManager, Platform, Settings } from 'react-native';

test('a German phone shows English texts, US amounts and German dates', () => {
  const device = { ...I18nManager.getConstants(), localeIdentifier: 'de_DE' };
  if (Platform.OS === 'ios') Settings.set({ AppleLocale: 'de_DE' });
  else jest.spyOn(I18nManager, 'getConstants').mockReturnValue(device);
  const { t } = (require('.') as typeof import('.')).default;
  const { dateFormatter } = require('../dates') as typeof import('../dates');

  expect(t('common:buttonTitleSave')).toBe('Save');
  expect(t('eventPayments:payAmount', { amount: 1234.5 })).toBe('Pay $1,234.50');
  expect(dateFormatter('2027-03-02', 'dddd, D. MMMM')).toBe('Dienstag, 2. März');
});
