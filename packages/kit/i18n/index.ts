// must come before i18next, which needs it
import './pluralRules';

import { createInstance } from 'i18next';
import { initReactI18next } from 'react-i18next';

import settings from '#settings';

import { setDateLocale } from '../dates';
import { getDeviceLocale } from './deviceLocale';
import texts from './texts.en.json';

const locale = getDeviceLocale();

setDateLocale(locale);

/** The i18next instance of the whole app. Ready after the import. Its language never changes. */
const i18nInstance = createInstance();

i18nInstance.use(initReactI18next).init({
  initAsync: false,
  resources: { en: texts },
  ns: Object.keys(texts),
  defaultNS: 'none', // empty: each key names its namespace, or `useTranslation` does
  lng: locale,
  fallbackLng: (language?: string) => [...new Set([language?.split('_')[0] || 'en', 'en'])],
  interpolation: { escapeValue: false, defaultVariables: { privacyPage: settings.privacyPage } },
  missingInterpolationHandler: () => '',
});

// Amounts have the US format, as the texts around them are English. By default i18next would use
// the phone's locale, and `Intl.NumberFormat` throws on names such as "de_DE".
i18nInstance.services.formatter!.add('currency', (value, _language, options) =>
  new Intl.NumberFormat('en-US', { ...options, style: 'currency' }).format(value),
);

export default i18nInstance;
