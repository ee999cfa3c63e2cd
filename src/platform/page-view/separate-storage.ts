import {trackPresses} from './block-top-navigation'

type PageWindow = Window & typeof globalThis

const give = (target: object, members: object) => {
  for (const [name, value] of Object.entries(members)) Object.defineProperty(target, name, {value, configurable: true})
}

/**
 * A site's own would answer for its pages in place of ours, which then find nothing of the application. Nor may they find
 * ours: many a site ends whatever worker it once had, and the application would no longer start without a connection.
 */
function keepWorker({navigator: {serviceWorker}, Promise: PagePromise, Error: PageError}: PageWindow) {
  if (!serviceWorker) return
  give(serviceWorker, {
    register: () => PagePromise.reject(new PageError('Within the application pages have no worker of their own.')),
    getRegistration: () => PagePromise.resolve(undefined),
    getRegistrations: () => PagePromise.resolve([]),
    ready: new PagePromise(() => {}),
  })
}

/** The cache in which `public/stored-files-worker.js` keeps the application, and the database with the settings of the device. */
const OURS = ['application', 'key-value-store']
/** A page may have some of the same names. */
const OF_SITE = ' of the site'

const isTheirs = (name = '') => !OURS.includes(name)
const keptAs = (name: string) => (isTheirs(name) ? name : name + OF_SITE)
const knownAs = (name = '') => OURS.find(ours => name === ours + OF_SITE) ?? name

/** Some programs ask what kind of thing they were given. */
const replace = (page: PageWindow, name: 'caches' | 'indexedDB', theirs: CacheStorage | IDBFactory) =>
  give(page, {[name]: Object.setPrototypeOf(theirs, page[name])})

/** Many a site deletes all caches but its latest. */
function keepCache(page: PageWindow) {
  const {caches} = page
  if (!caches) return
  const findTheirs = () => caches.keys().then(names => names.filter(isTheirs))
  const matchAny = (request: RequestInfo | URL, options?: CacheQueryOptions) =>
    findTheirs()
      .then(names => Promise.all(names.map(cacheName => caches.match(request, {...options, cacheName}))))
      .then(found => found.find(Boolean))
  const theirs: CacheStorage = {
    keys: () => findTheirs().then(names => names.map(knownAs)),
    has: name => caches.has(keptAs(name)),
    open: name => caches.open(keptAs(name)),
    delete: name => caches.delete(keptAs(name)),
    match: (request, {cacheName, ...options} = {}) =>
      cacheName === undefined ? matchAny(request, options) : caches.match(request, {...options, cacheName: keptAs(cacheName)}),
  }
  replace(page, 'caches', theirs)
}

/** Many a site deletes all databases when somebody signs out. */
function keepDatabase(page: PageWindow) {
  const {indexedDB} = page
  if (!indexedDB) return
  const theirs: IDBFactory = {
    databases: () =>
      indexedDB
        .databases()
        .then(found => found.filter(({name}) => isTheirs(name)).map(({name, version}) => ({name: knownAs(name), version}))),
    open: (name, version) => indexedDB.open(keptAs(name), version),
    deleteDatabase: name => indexedDB.deleteDatabase(keptAs(name)),
    cmp: (one, other) => indexedDB.cmp(one, other),
  }
  replace(page, 'indexedDB', theirs)
}

/**
 * Framed pages share with the application what the browser keeps for its origin. On phones they find nothing of it, and what they
 * clear away is theirs.
 */
export function separateStorage(page: PageWindow) {
  keepWorker(page)
  keepCache(page)
  keepDatabase(page)
  // Frames within the page call this as the page called the app's. They share its storage, even if the browser refuses access.
  const attachFramedPage = (framed: PageWindow) => {
    for (const name of ['localStorage', 'sessionStorage']) {
      const storage = Object.getOwnPropertyDescriptor(page, name)
      if (storage) Object.defineProperty(framed, name, storage)
    }
    trackPresses(framed)
    separateStorage(framed)
  }
  give(page, {attachFramedPage})
}
