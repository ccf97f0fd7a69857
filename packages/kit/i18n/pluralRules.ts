// Hermes lacks `Intl.PluralRules`, which i18next needs
import 'intl-pluralrules';
