/** The script of `fields.html`. What donors enter is sent only to the payment processor. */
const query = new URLSearchParams(location.search);
const clientSecret = query.get('client_secret');
/**
 * The client secret is also the id of the setup intent, so it serves as the path for reading the
 * intent and for confirming it.
 */
const api = `/payment-processor/setup-intents/${clientSecret}`;

const forms = { card: document.forms.card, us_bank_account: document.forms.us_bank_account };
const methods = [...document.querySelectorAll('.method')];
const brands = document.querySelector('.brands');
const testMenu = document.querySelector('.test select');
let type = 'card';
/**
 * Test numbers with their outcomes, by full number. It stays empty until `start` has loaded them.
 */
let testData = {};

/**
 * The detail is spread beside `event`, so a detail must not have a key of that name: it would
 * replace the name of the event.
 */
const notify = (event, detail) => parent.postMessage({ event, ...detail }, '*');
const digitsOf = ({ value }) => value.replace(/\D/g, '');

/**
 * Settings that are absent leave the page's own styles in place, because `set` skips a missing
 * value.
 */
function applyAppearance({ variables = {}, rules = {} }) {
  const style = document.documentElement.style;
  const set = (name, value) => value && style.setProperty(name, value);
  set('--background', variables.colorBackground);
  set('--radius', variables.borderRadius);
  set('--label-weight', rules['.Label']?.fontWeight);
  if (variables.fontFamily) document.body.style.fontFamily = variables.fontFamily;
}

function choose(chosen) {
  type = chosen;
  for (const method of methods) {
    const isOpen = method.dataset.type === type;
    method.setAttribute('aria-expanded', isOpen);
    forms[method.dataset.type].hidden = !isOpen;
  }
  notifyChange();
}

/**
 * `complete` uses the same checks as `confirm` but shows no messages, so donors see no errors for
 * fields they haven't reached. `empty` looks only at inputs, so an option chosen in a select
 * doesn't count.
 */
function notifyChange() {
  const values = [...forms[type].querySelectorAll('input')].map(({ value }) => value);
  const detail = { empty: !values.some(Boolean), complete: findMistakes().length === 0 };
  notify('change', { elementType: 'payment', ...detail, value: { type } });
}

/**
 * The first digits tell the brand, so it shows early: after one digit for Visa, after two for
 * MasterCard.
 */
const brandPatterns = {
  Visa: /^4/,
  MasterCard: /^(5[1-5]|2[2-7])/,
  'American Express': /^3[47]/,
  Discover: /^6/,
};
const brandOf = number =>
  Object.keys(brandPatterns).find(name => brandPatterns[name].test(number)) ?? '';

/**
 * The Luhn check: from the right, every second digit is doubled, less 9 if that is above 9, and
 * the sum must be a multiple of 10. In 4242424242424242 each 4 becomes 8, so eight pairs of 8 + 2
 * make 80, which passes.
 */
const isCardNumber = number =>
  number.length >= 14 &&
  [...number]
    .reverse()
    .map((digit, index) => (index % 2 ? 2 * digit : +digit))
    .reduce((sum, value) => sum + (value > 9 ? value - 9 : value), 0) %
    10 ===
    0;

/**
 * "12 / 29" gives month 12 and year 2029. `Number` ignores the spaces around the slash.
 */
function expiryOf({ value }) {
  const [month, year] = value.split('/').map(Number);
  return { month, year: 2000 + year };
}

/**
 * Counts in months, since a card is good through its last month. In May 2030, 5/2030 gives 24365
 * on both sides and isn't past, while 4/2030 gives 24364 and is.
 */
function isPast({ month, year }) {
  const now = new Date();
  return year * 12 + month < now.getFullYear() * 12 + now.getMonth() + 1;
}

/** For each field: whether its value is fine, and what to say if not. */
const rules = {
  card: {
    number: [
      ({ number }) => digitsOf(number).length >= 14 || 'Your card number is incomplete.',
      ({ number }) => isCardNumber(digitsOf(number)) || 'Your card number is invalid.',
    ],
    exp: [
      ({ exp }) => digitsOf(exp).length === 4 || 'Your card’s expiration date is incomplete.',
      ({ exp }) => !isPast(expiryOf(exp)) || 'Your card’s expiration date is in the past.',
    ],
    code: [({ code }) => digitsOf(code).length >= 3 || 'Your card’s security code is incomplete.'],
    postal_code: [
      ({ country, postal_code: { value } }) =>
        (country.value === 'US' ? /^\d{5}(-\d{4})?$/ : /\S{3}/).test(value) ||
        'Your postal code is incomplete.',
    ],
  },
  us_bank_account: {
    name: [({ name }) => Boolean(name.value.trim()) || 'Enter the name on the account.'],
    routing: [
      ({ routing }) => digitsOf(routing).length === 9 || 'The routing number has 9 digits.',
    ],
    account: [
      ({ account }) => digitsOf(account).length >= 4 || 'Your account number is incomplete.',
    ],
  },
};

/**
 * A check returns `true` or its message, and the first message wins, so a short card number is
 * called incomplete but not invalid as well. Mistakes come in the order of `rules`, which decides
 * the field that `confirm` focuses.
 */
function findMistakes() {
  const fields = Object.fromEntries([...forms[type].elements].map(field => [field.name, field]));
  return Object.entries(rules[type]).flatMap(([name, checks]) => {
    const message = checks.map(check => check(fields)).find(result => result !== true);
    return message ? [{ field: fields[name], message }] : [];
  });
}

/**
 * Removes the old message first, so repeated attempts don't pile up messages. Without a message it
 * only clears the field.
 */
function showMistake(field, message) {
  field.toggleAttribute('aria-invalid', false);
  field.parentElement.querySelector('.error')?.remove();
  if (!message) return;
  field.setAttribute('aria-invalid', 'true');
  const text = Object.assign(document.createElement('div'), { className: 'error', role: 'alert' });
  text.textContent = message;
  field.parentElement.append(text);
}

/** Full numbers don't leave this page: the stand-in keeps the last four digits and the outcome. */
function readMethod() {
  const { elements } = forms[type];
  if (type === 'us_bank_account') {
    // The test data has full numbers as keys, so the outcome must be looked up here, before the
    // number is cut to four digits. Other numbers have no outcome.
    const account = digitsOf(elements.account);
    return { type: 'ACH', last_four: account.slice(-4), outcome: testData[account]?.outcome };
  }
  const number = digitsOf(elements.number);
  return {
    type: brandOf(number),
    last_four: number.slice(-4),
    exp: expiryOf(elements.exp),
    postal_code: elements.postal_code.value,
    outcome: testData[number]?.outcome,
  };
}

/**
 * Failures come back as an `error` in the answer instead of being thrown, because the page around
 * the iframe waits for a `confirmed` message. With a mistake in the form, no request is made.
 */
async function confirm() {
  const [mistake, ...others] = findMistakes();
  for (const { field, message } of [mistake, ...others].filter(Boolean))
    showMistake(field, message);
  if (mistake) {
    mistake.field.focus();
    return { error: { type: 'validation_error', message: mistake.message } };
  }
  try {
    const body = JSON.stringify(readMethod());
    // The inner `await`s keep a failed request or an unreadable answer inside this `try`.
    return await (await fetch(`${api}/confirm`, { method: 'POST', body })).json();
  } catch {
    const message = 'We could not connect to the payment processor. Please try again.';
    return { error: { type: 'api_connection_error', message } };
  }
}

/** Writes digits in groups while the donor types, and keeps the cursor at the end of the text. */
function format(field) {
  const digits = digitsOf(field);
  if (field.name === 'number') {
    // 378282246310005 becomes "3782 822463 10005". Digits beyond the last group are dropped.
    const groups = brandOf(digits) === 'American Express' ? [4, 6, 5] : [4, 4, 4, 4];
    let start = 0;
    const parts = groups.map(size => digits.slice(start, (start += size)));
    field.value = parts.filter(Boolean).join(' ');
  } else if (field.name === 'exp') {
    // A month can't begin with 2 to 9, so "5" becomes "05" at once, and "0529" becomes "05 / 29".
    // A 1 has to wait, as it may become 10, 11 or 12.
    const padded = /^[2-9]/.test(digits) ? `0${digits}` : digits;
    field.value = padded.length > 2 ? `${padded.slice(0, 2)} / ${padded.slice(2, 4)}` : padded;
  } else if (['code', 'routing', 'account'].includes(field.name)) {
    field.value = digits;
  }
}

function showBrand() {
  const brand = brandOf(digitsOf(forms.card.elements.number));
  brands.classList.toggle('known', Boolean(brand));
  for (const icon of brands.children)
    icon.classList.toggle('current', icon.dataset.brand === brand);
}

/**
 * `choose` must come first, because it sets the `type` that selects the form to fill. Values set
 * by a script raise no input event, so the formatting, the brand and the change message are done
 * here by hand.
 */
function fillIn(number) {
  const isCard = testData[number].type === 'card';
  choose(isCard ? 'card' : 'us_bank_account');
  // Three years ahead, so the sample card never expires: in 2030 this is "33", and the field shows
  // "12 / 33".
  const year = String(new Date().getFullYear() + 3).slice(-2);
  const values = isCard
    ? { number, exp: `12${year}`, code: '123', postal_code: '80302' }
    : { name: 'Evelyn Hart', routing: '110000000', account: number };
  for (const [name, value] of Object.entries(values)) {
    const field = forms[type].elements[name];
    field.value = value;
    format(field);
    showMistake(field);
  }
  showBrand();
  notifyChange();
}

for (const method of methods) method.onclick = () => choose(method.dataset.type);
for (const form of Object.values(forms)) {
  form.oninput = ({ target, inputType }) => {
    // Formatting moves the cursor to the end, which would disturb a donor who deletes in the
    // middle. It would also put back a 0 just deleted from "05".
    if (!inputType?.startsWith('delete')) format(target);
    showMistake(target);
    if (target.name === 'number') showBrand();
    notifyChange();
  };
  form.onkeydown = event => {
    // Enter can't submit the form around the iframe by itself, so that page is asked to do it.
    if (event.key === 'Enter' && event.target.matches('input')) notify('submit');
  };
  form.onsubmit = event => event.preventDefault();
}
testMenu.onchange = () => {
  if (testMenu.value) fillIn(testMenu.value);
  // Back to no choice, so that picking the same entry again raises a `change` event.
  testMenu.value = '';
};
addEventListener('message', async ({ source, data }) => {
  if (source === parent && data.call === 'confirm') notify('confirmed', await confirm());
});
// The height changes with the chosen form and with error messages, and the page around needs it to
// size the iframe.
new ResizeObserver(() => notify('resize', { height: document.body.offsetHeight })).observe(
  document.body,
);

/**
 * `ready` is sent only after the test data and the church's name are in place. An error before
 * that rejects, and is reported as `loaderror` below.
 */
async function start() {
  applyAppearance(JSON.parse(query.get('appearance')));
  const response = await fetch(api);
  if (!response.ok) throw new Error('Unknown setup intent');
  const { church, test_data } = await response.json();
  testData = test_data;
  for (const [number, { title }] of Object.entries(test_data))
    testMenu.append(new Option(title, number));
  for (const terms of document.querySelectorAll('.terms'))
    terms.textContent = `You allow ${church} to charge this payment method for the gifts that you give.`;
  notify('ready');
  notifyChange();
}
// This message also tells the surrounding script that the page has reported, so it doesn't add its
// own error after its timeout.
start().catch(({ message }) => notify('loaderror', { elementType: 'payment', error: { message } }));
