/** It comes with a build only. The sources may be served where a build was before, and want none of its worker. */
export async function startServiceWorker() {
  const { BASE_URL, PROD } = import.meta.env
  try {
    if (PROD) await navigator.serviceWorker?.register(`${BASE_URL}service-worker.js`)
    else await (await navigator.serviceWorker?.getRegistration())?.unregister()
  } catch (error) {
    // In a private window, for example. The app runs without it.
    console.warn('[service worker]', error)
  }
}
