/*
 * Builds the HTML page on which a user picks an account. The app named in the query supplies the
 * branding, and each person with an e-mail address becomes a submit button. The form passes on the
 * page's own query, so `return_url` and `use_refresh_cookie` reach the route that starts the
 * session.
 */
import type { App } from '../accounts.ts';
import type { AuthProvider } from '../feeds/auth-providers.ts';
import type { ServiceRequest, ServiceResponse } from '../http/service.ts';
import { fullName, initials, type Person } from '../people.ts';

/**
 * `--brand` is set on the body element, so only the body and the elements inside it can use the
 * colour; a rule for `:root` can't.
 */
const style = `
  :root { color-scheme: light dark; font: 16px/1.4 system-ui, sans-serif; }
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; background: color-mix(in srgb, var(--brand) 12%, Canvas); }
  main { box-sizing: border-box; width: min(100%, 400px); padding: 32px 24px 24px; background: Canvas; border-radius: 16px; }
  header, footer { text-align: center; text-wrap: balance; }
  h1 { margin: 12px 0 4px; font-size: 22px; }
  p { margin: 0; opacity: 0.7; }
  form { margin: 24px 0; display: grid; gap: 8px; }
  button { display: flex; align-items: center; gap: 12px; padding: 10px 12px; font: inherit; text-align: start; color: inherit; background: none; border: 1px solid color-mix(in srgb, CanvasText 20%, Canvas); border-radius: 12px; cursor: pointer; }
  button:hover { border-color: var(--brand); }
  .avatar { flex: none; width: 40px; height: 40px; border-radius: 50%; display: grid; place-items: center; color: #fff; background: var(--brand); }
  small { display: block; font-size: 14px; opacity: 0.7; }
  footer { font-size: 14px; }
`;

/**
 * A page that lists the accounts in the fixtures. Choosing one signs in without a password: the
 * form sends the person's id to `formAction`, with the same query as this page.
 */
export function signInPage(
  { data, query }: ServiceRequest,
  { title }: AuthProvider,
  formAction: string,
): ServiceResponse {
  // phones that open this page in a browser send root_app_key instead
  const appKey = query.get('branding_app_key') ?? query.get('root_app_key');
  const app = data.find<App>('apps', appKey);
  // Someone with only a phone number isn't listed and has to sign in with a code.
  const accounts = data.list<Person>('people').filter(({ email }) => email);
  // A browser submits only the button that was pressed, so the form body holds exactly one
  // `person`.
  const people = accounts.map(
    person => `<button name="person" value="${escape(person.id)}">
        ${avatar(person)}
        <span>${escape(fullName(person))}<small>${escape(person.email ?? '')}</small></span>
      </button>`,
  );
  // The form action is relative: on `.../auth-providers/:id/authorize`, `sign-in` leads to
  // `.../auth-providers/:id/sign-in`, which keeps the provider's id.
  const html = `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width">
    <title>Sign in with ${escape(title)}</title>
    <style>${style}</style>
  </head>
  <body style="--brand: ${escape(app._embedded.branding.brand_color_hex)}">
    <main>
      <header>
        <img src="/images/images/cdn/${escape(app.id)}/56/56/ios/circle.png" alt="" width="56" height="56">
        <h1>Sign in with ${escape(title)}</h1>
        <p>to continue to ${escape(app.title)}</p>
      </header>
      <form method="post" action="${escape(`${formAction}?${query}`)}">
      ${people.join('\n      ')}
      </form>
      <footer><p>Choose an account. No password is needed here.</p></footer>
    </main>
  </body>
</html>`;
  // With `no-store` the browser loads the page anew each time, so changed accounts show up.
  return {
    headers: { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' },
    body: html,
  };
}

/**
 * The picture is requested at 80 pixels for a 40 pixel circle, which suits screens with a double
 * pixel density.
 */
const avatar = (person: Person) =>
  person.picture
    ? `<img class="avatar" src="/images/image.jpg?id=${encodeURIComponent(person.picture)}&amp;w=80&amp;h=80" alt="">`
    : `<span class="avatar" aria-hidden="true">${escape(initials(person))}</span>`;

/**
 * Turns `<` into `&#60;`, for example. Apostrophes stay as they are, so attributes that hold
 * escaped text need double quotes.
 */
const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`);
