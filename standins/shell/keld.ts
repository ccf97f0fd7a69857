/** Loads Keld, then the roots that belong to the stand-ins. */
export async function loadKeld() {
  await import('../../browser'); // defines the custom elements
  await import('../../index');
  await Promise.all([import('../specimens'), import('./landingPage'), import('./webApp/register')]);
}
