/** Loads Keld, then the roots that belong to the stand-ins. */
export async function loadKeld() {
  await import('../../index');
  await Promise.all([
    import('../specimens'),
    import('./landingPage'),
    import('./liveChat'),
    import('./webApp/register'),
  ]);
}
