/*
 * Checks texts from the app's real i18next instance: plurals, ordinals, contexts, nested keys,
 * default variables and missing keys.
 */
import i18n from '.';
import standins from '../../../settings/standins';

const { t } = i18n;

// The texts are looked up while this table is built, before any test runs, which works because the
// instance is initialized synchronously. 12 gives "12th" but 23 gives "23rd", and the provider's
// name keeps its `<` and `&` because escaping is off.
test.each<[string, string]>([
  [t('common:key', { count: 1, ordinal: true }), '1st'],
  [t('common:key', { count: 12, ordinal: true }), '12th'],
  [t('common:key', { count: 23, ordinal: true }), '23rd'],
  [t('common:numHours', { count: 0 }), '0 hours'],
  [t('common:numHours', { count: 1 }), '1 hour'],
  [t('check-in:textLabelsPrinting'), 'Labels printing...'],
  [t('check-in:textLabelsPrinting', { count: 3 }), '3 labels printing...'],
  [t('search:tabTitle', { context: 'site' }), 'Sites'],
  [t('blocks:errors.504.title'), 'No connection'],
  [t('settings:1.5x'), '1.5x'],
  [t('check-in:new'), 'new'],
  [t('giving:or'), 'or'],
  [t('account:deleteAccountModalBody.link.url'), standins.privacyPage],
  [t('blocks:loggedIn', { provider: '<Grace & Co>' }), 'Logged in with <Grace & Co>'],
  [
    t('messaging:thereAreNoThreadsInThisConversation'),
    'There are no threads in this conversation. ',
  ],
])('%s', (text, expected) => expect(text).toBe(expected));

// The key comes back without its namespace.
test('shows the key when its text is missing', () => {
  // @ts-expect-error the type check rejects unknown keys
  expect(t('common:noSuchText')).toBe('noSuchText');
});
