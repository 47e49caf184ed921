/** The page that the app starts with, kept on the phone: for the page itself and for the service worker. */
const ADDRESS = import.meta.env.BASE_URL
const shelf = () => caches.open('app-page')

export const readKeptPage = async () => (await shelf()).match(ADDRESS)
export const forgetKeptPage = async () => (await shelf()).delete(ADDRESS)
/** A full phone keeps none. Each start then asks the server, where the older page would come back for ever. */
export const keepPage = async (page: Response) => (await shelf()).put(ADDRESS, page).catch(forgetKeptPage)

/** In the address of a start that must fetch the page anew. index.html writes it, too. */
export const FRESH = 'fresh'
export const isFreshStart = (search: string) => new URLSearchParams(search).has(FRESH)

/** The version of the app whose page this is; undefined for any other page. */
export const versionIn = (html: string) => /<meta name="app-version" content="([^"]+)"/.exec(html)?.[1]
