import vm from 'node:vm';

/**
 * What the JavaScript engine of phones (Hermes) lacks. Node has all of it. Globals of browsers and Node,
 * such as `crypto`, are missing by themselves.
 */
const lacking = [
  'Array.fromAsync',
  'Array.prototype.toSorted',
  'ArrayBuffer.prototype.transfer',
  'ArrayBuffer.prototype.transferToFixedLength',
  'Atomics',
  'Float16Array',
  'Intl.DateTimeFormat.prototype.formatRange',
  'Intl.DateTimeFormat.prototype.formatRangeToParts',
  'Intl.DisplayNames',
  'Intl.ListFormat',
  'Intl.Locale',
  'Intl.PluralRules',
  'Intl.RelativeTimeFormat',
  'Intl.Segmenter',
  'Intl.supportedValuesOf',
  'SharedArrayBuffer',
  'WebAssembly',
];

/** Creates the global object of a new phone, with the language of Hermes and nothing else. */
export function createEngine(): any {
  const phone: any = vm.createContext(vm.constants.DONT_CONTEXTIFY);
  for (const path of lacking) {
    const names = path.split('.');
    const name = names.pop()!;
    delete names.reduce((object, part) => object[part], phone)[name];
  }
  return phone;
}

/** Whether an error comes from something that Node has and phones lack. Returns its name. */
export function findLacking(error: unknown) {
  const [, name] = /(\w+) is not (?:defined|a function|a constructor)/.exec(String(error)) ?? [];
  const isLacking = name in globalThis || lacking.some(path => path.split('.').at(-1) === name);
  return name && isLacking ? name : undefined;
}
