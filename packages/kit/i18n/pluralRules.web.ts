// every browser has `Intl.PluralRules`
export {};
