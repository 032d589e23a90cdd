// The maker's list of what is new. Nothing in it is taken on trust: only newer versions count, and only installers
// from the maker's own site.

import type { AvailableUpdate } from '../../shell/base/native'
import { APP } from '../../shell/start/config'
import { httpClient } from '../device/plugins'
import { parsed } from '../device/relays'

interface Notes {
  notes?: string[]
  notes_ru?: string[]
  notes_en?: string[]
}

export interface FeedRelease extends Notes {
  version?: string
  date?: string
  versionCode?: number
  url?: string
  sha512?: string
  size?: number
}

/**
 * The list is itself shaped like a release: its own version, date and notes stand in where an
 * entry for one channel has none.
 */
export interface Feed extends FeedRelease {
  android?: FeedRelease
  apk?: FeedRelease
}

/**
 * In milliseconds, given to connecting and to reading separately.
 */
const PATIENCE = 10_000

export class FeedError extends Error {
  readonly code: 'HTTP' | 'OFFLINE' | 'NET' | 'NOT_CONFIGURED'
  constructor(message: string, code: FeedError['code']) {
    super(message)
    this.code = code
  }
}

/**
 * Gets the list anew at each call. A missing site or HTTP plugin, a failed request, a bad status
 * and an answer that is no object all end as a FeedError, whose code callers pass on in their
 * state.
 */
export async function fetchFeed(): Promise<Feed> {
  const site = APP.services?.site
  const request = httpClient()?.request
  if (!site || !request) throw new FeedError('', 'NOT_CONFIGURED')
  // The time in the query makes the address differ from call to call, so that a cache keyed by
  // address does not answer with an old list.
  const answer = await request({
    url: `${site}/update/latest.json?t=${Date.now()}`,
    method: 'GET',
    headers: { Accept: 'application/json', 'X-Kelvara-App': APP.version },
    connectTimeout: PATIENCE,
    readTimeout: PATIENCE,
  }).catch((error: unknown) => {
    const message = error instanceof Error ? error.message : String(error)
    throw new FeedError(message, navigator.onLine ? 'NET' : 'OFFLINE')
  })
  // An answer with an error status still gets this far, and its body must not be read as the list.
  if (answer.status >= 400) throw new FeedError(`HTTP ${answer.status}`, 'HTTP')
  const feed = parsed(answer.data)
  // `typeof null` is 'object' too, hence the second test. The fields are not looked at here, so
  // the functions below check those they depend on.
  if (typeof feed !== 'object' || feed === null) throw new FeedError('JSON', 'NET')
  return feed
}

/**
 * A part that is no number becomes 0 instead of NaN, which would spoil the comparison.
 */
const numbersOf = (version: string) => version.split('.').map(part => Number(part) || 0)

/**
 * The first of three parts that differs decides. For '1.1' against '1.0.26' the first parts are
 * equal and then 1 > 0, so it is newer; the missing third part would count as 0. Equal versions
 * are not newer, and a fourth part is ignored.
 */
export function isNewer(version: string, than: string): boolean {
  const [a, b] = [numbersOf(version), numbersOf(than)]
  for (const at of [0, 1, 2]) {
    const difference = (a[at] ?? 0) - (b[at] ?? 0)
    if (difference !== 0) return difference > 0
  }
  return false
}

/** The notes of a release, else those of the whole list, always in all their languages from one source. */
export function notesOf(release: FeedRelease | undefined, feed: Feed): Notes & { notes: string[] } {
  // `notes` alone picks the source: a release with only `notes_ru` takes everything from the list,
  // so that texts of two different releases are never mixed.
  const { notes = [], notes_ru, notes_en } = release?.notes ? release : feed
  return { notes, ...(notes_ru && { notes_ru }), ...(notes_en && { notes_en }) }
}

/** A newer version in the store. */
export function storeUpdate(feed: Feed, current: string): AvailableUpdate | undefined {
  const { android } = feed
  if (!android?.version || !isNewer(android.version, current)) return undefined
  return { version: android.version, ...notesOf(android, feed), date: android.date ?? feed.date ?? '' }
}

/** A newer installer, or a newer build of the same version. */
export function installerUpdate(feed: Feed, current: string, installed = 0): AvailableUpdate | undefined {
  const { apk } = feed
  const { version, versionCode = 0, url = '', sha512, size = 0 } = apk ?? {}
  // Written as a negated `> 0` so that NaN is refused along with zero and negative sizes.
  if (!version || !sha512 || !(size > 0) || !isInstaller(url)) return undefined
  // True when the listed version is not older than the current one and its code is higher: 1.0.26
  // with code 127 over an installed 126. An older version is refused whatever its code.
  const rebuilt = !isNewer(current, version) && versionCode > installed
  if (!isNewer(version, current) && !rebuilt) return undefined
  return {
    version,
    versionCode,
    url,
    sha512,
    size,
    ...notesOf(apk, feed),
    date: apk?.date ?? feed.date ?? '',
  }
}

function isInstaller(url: string): boolean {
  const site = APP.services?.site
  if (!site || !url.startsWith('https://') || !URL.canParse(url)) return false
  const { host, pathname, search, username } = new URL(url)
  return host === new URL(site).host && /^\/dl\/[\w.-]+\.apk$/.test(pathname) && !search && !username
}
