/**
 * Holds the texts of a few simple website pages and renders one of them. The path of the current
 * page is looked up once, as the module loads, and the component draws whichever entry it is
 * given. Two paths can share an entry, so a change to the terms shows at both of their addresses.
 */
const terms = {
  title: 'Terms of use',
  text: 'Be kind, and use the app only for good. The real terms are on the website of the platform.',
};
const privacy = {
  title: 'Privacy policy',
  text: 'These stand-ins keep everything on your machine. The real policy is on the website of the platform.',
};
const support = {
  title: 'Help',
  text: 'Here people write to the support of the platform, and find answers to common questions.',
};

/** The pages of the platform's own website to which Keld links, by their paths. */
const pages: Record<string, typeof terms> = {
  '/terms': terms,
  '/legal/termsofuse': terms,
  '/privacy': privacy,
  '/legal/privacy': privacy,
  '/legal/bible-copyrights': {
    title: 'Copyrights',
    text: 'The King James Version is in the public domain in most countries.',
  },
  '/support': support,
  '/support/giving-assets': {
    title: 'Giving stock and cryptocurrency',
    text: 'Here donors read how a church receives such gifts.',
  },
  '/status': { title: 'Status', text: 'All services work.' },
};

/**
 * Undefined if the table lacks the path. The match is exact: `/terms` finds its page, but
 * `/terms/` does not.
 */
export const websitePage = pages[location.pathname];

export const WebsitePage = ({ title, text }: typeof terms) => (
  <main style={{ maxWidth: 640, margin: '0 auto', padding: 24, font: '16px/1.5 system-ui' }}>
    <title>{title}</title>
    <h1>{title}</h1>
    <p>{text}</p>
  </main>
);
