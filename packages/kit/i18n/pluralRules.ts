// phones lack the plural rules that the translation library needs
import 'intl-pluralrules';
