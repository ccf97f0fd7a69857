// before the library that needs them loads
import './pluralRules';

import { createInstance } from 'i18next';
import { initReactI18next } from 'react-i18next';

import settings from '#settings';

import { setDateLocale } from '../dates';
import { getDeviceLocale } from './deviceLocale';
import texts from './texts.en.json';

const locale = getDeviceLocale();

setDateLocale(locale);

/** Translates everywhere. Ready as soon as this module has loaded; its language never changes. */
const i18nInstance = createInstance();

i18nInstance.use(initReactI18next).init({
  initAsync: false,
  resources: { en: texts },
  ns: Object.keys(texts),
  defaultNS: 'none', // holds nothing: a key names its namespace, unless the screen has named one
  lng: locale,
  fallbackLng: (language?: string) => [...new Set([language?.split('_')[0] || 'en', 'en'])],
  interpolation: { escapeValue: false, defaultVariables: { privacyPage: settings.privacyPage } },
  missingInterpolationHandler: () => '',
});

// The texts are English, and so are the amounts in them. The library would format them for the
// device's locale, whose name on phones ("de_DE") no number format accepts.
i18nInstance.services.formatter!.add('currency', (value, _language, options) =>
  new Intl.NumberFormat('en-US', { ...options, style: 'currency' }).format(value),
);

export default i18nInstance;
