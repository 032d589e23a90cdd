// The web build without a connection. This runs beside its pages: it holds the files of one version, and a newer one takes
// their place when no page is open any more, never in the middle of work. The build puts the names and the version before it.
/* global NAMES, LATER, VERSION */

const PREFIX = 'kelvara-'
const CACHE = PREFIX + VERSION
const here = new URL('./', self.location.href).href
const known = new Set([...NAMES, ...LATER])

self.addEventListener('install', event => {
  event.waitUntil(
    caches.open(CACHE).then(cache =>
      // Past the browser's own cache, which may still hold files of the version before.
      cache.addAll(NAMES.map(name => new Request(here + name, { cache: 'reload' }))),
    ),
  )
})

self.addEventListener('activate', event => {
  event.waitUntil(
    caches
      .keys()
      .then(names =>
        Promise.all(
          names.filter(name => name.startsWith(PREFIX) && name !== CACHE).map(name => caches.delete(name)),
        ),
      ),
  )
})

/** The file of the suite that an address means, without what it says of documents. */
function nameOf(address) {
  const [path] = address.split(/[?#]/)
  if (!path.startsWith(here)) return undefined
  const name = decodeURIComponent(path.slice(here.length)) || 'index.html'
  return known.has(name) ? name : undefined
}

async function answer(request, name) {
  const cache = await caches.open(CACHE)
  const kept = await cache.match(here + name)
  if (kept) return kept
  // What is large is kept once somebody has needed it.
  const response = await fetch(request)
  if (response.ok && response.status === 200) await cache.put(here + name, response.clone()).catch(() => {})
  return response
}

self.addEventListener('fetch', event => {
  const name = event.request.method === 'GET' ? nameOf(event.request.url) : undefined
  if (name !== undefined) event.respondWith(answer(event.request, name))
})
