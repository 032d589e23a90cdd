// New versions on the phone. An app from the store asks the store, which also downloads; one from the maker's site
// finds its installer in the maker's list; any other is sent to the store.

import type { NativeUpdate, UpdateState, UpdateStep } from '../../shell/base/native'
import { readRecord, readSetting, writeSetting } from '../../shell/base/settings-store'
import { APP } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'
import { messageOf, type StoreProgress, updatePlugin } from '../device/plugins'
import { type Feed, FeedError, fetchFeed, installerUpdate, isNewer, notesOf, storeUpdate } from './feed'

/**
 * The time of the last kept check, in milliseconds as text. It is written together with the state
 * under CACHE, and tells how old that state is.
 */
const LAST = 'kelvara.update.lastCheck'
const CACHE = 'kelvara.update.cache'
const SIX_HOURS = 6 * 60 * 60 * 1000
const MINUTE = 60_000
const STORE = 'com.android.vending'

type Listener<T> = (news: T) => void

/** How the app came to this phone. */
interface Install {
  /** From the maker's site: updates are installers. */
  site: boolean
  /** The store put it there and can update it from within. */
  store: boolean
  /**
   * Version code of the installed build, 0 when the shell tells none.
   */
  code: number
}

/**
 * 30 of 120 bytes give 25. An unknown total gives 0 instead of a division by zero, and the result
 * stays within 0 to 100.
 */
const percentOf = ({ bytes = 0, total = 0 }: StoreProgress): number =>
  total > 0 ? Math.max(0, Math.min(100, Math.round((bytes * 100) / total))) : 0
const isUnderWay = (status?: string) => status === 'downloading' || status === 'pending'
const isRecent = (time: number, within: number) => Date.now() - time < within

function listeners<T>(): { add(listener: Listener<T>): () => void; tell(news: T): void } {
  const all = new Set<Listener<T>>()
  return {
    add(listener) {
      all.add(listener)
      return () => void all.delete(listener)
    },
    tell: news => {
      // Goes through a copy, so that a listener may remove itself or add another without changing
      // the round under way.
      for (const listener of [...all]) listener(news)
    },
  }
}

/**
 * Builds the update service around one shared state, `now`. Checks replace it, store events change
 * it in place, and the listeners get that same object. The shell's events are subscribed to at
 * once, before anyone asks for a state.
 */
export function createPhoneUpdates(): NativeUpdate {
  const current = APP.version || '0'
  const available = listeners<UpdateState>()
  const progress = listeners<number>()
  // The latest answer, undefined until the first question. Later calls of `state` return it
  // without asking again.
  let now: UpdateState | undefined
  let installed: Promise<Install> | undefined
  let known: { feed: Feed; time: number } | undefined
  let lastResume = 0

  // Keeps the promise and not its result, so calls that overlap share one question to the shell.
  // If the shell fails to answer, both flags are false and the code is 0, which leads to the
  // maker's list and its entry for the store.
  function install(): Promise<Install> {
    installed ??= Promise.resolve(updatePlugin()?.info?.())
      .catch(() => undefined)
      .then(info => {
        // The installer outranks the build: a site build that the store installed is neither
        // `site` nor `store`, so it gets no installer and no update from within.
        const fromStore = info?.installer === STORE
        return {
          site: info?.siteBuild === true && !fromStore,
          store: info?.siteBuild !== true && fromStore && updatePlugin()?.playCheck !== undefined,
          code: info?.versionCode ?? 0,
        }
      })
    return installed
  }

  const announce = () => {
    if (now?.available) available.tell(now)
  }

  // Failures come back as an `error` field instead of a rejection, with 'NET' for whatever is not
  // a FeedError. Callers must look at that field before they keep the state.
  async function askFeed({ site, code }: Install): Promise<UpdateState> {
    const kind = { current, store: !site, ...(site && { apk: true }) }
    try {
      const feed = await fetchFeed()
      const update = site ? installerUpdate(feed, current, code) : storeUpdate(feed, current)
      return { ...kind, ...(update && { available: update }) }
    } catch (error) {
      const code = error instanceof FeedError ? error.code : 'NET'
      return { ...kind, error: { code, message: messageOf(error) } }
    }
  }

  /** The store tells no news of a version: they come from the maker's list, where it can be had. */
  async function newsFeed(): Promise<Feed | undefined> {
    // A list is used for six hours. When a new one cannot be had, the older one stays in use,
    // since old news is better here than none.
    if (!known || !isRecent(known.time, SIX_HOURS)) {
      const feed = await fetchFeed().catch(() => undefined)
      if (feed) known = { feed, time: Date.now() }
    }
    return known?.feed
  }

  // The store decides whether there is an update; the maker's list only adds version, notes and
  // date. Without an update the list is not asked for at all. A rejection by the store goes up to
  // `ask`.
  async function askStore(): Promise<UpdateState> {
    const answer = await updatePlugin()?.playCheck?.()
    const state: UpdateState = { current, store: true, play: true }
    if (!answer?.available) return state
    const feed = await newsFeed()
    // The version name is taken only from an entry with the store's own code. If the store offers
    // 128 and the list has 127, the version stays '' and the notes empty.
    const release = feed?.apk?.versionCode === answer.versionCode ? feed?.apk : undefined
    // An entry without notes may borrow the general ones only if the list is about the same
    // version. With 1.0.27 in the entry and 1.0.26 in the list, no notes are shown rather than the
    // wrong ones.
    const told = release?.notes || feed?.version === release?.version ? release : undefined
    return {
      ...state,
      available: {
        version: release?.version ?? '',
        ...(answer.versionCode !== undefined && { versionCode: answer.versionCode }),
        ...(feed && told ? notesOf(told, feed) : { notes: [] }),
        date: release ? (release.date ?? feed?.date ?? '') : '',
        playType: answer.type ?? 'flexible',
        critical: answer.type === 'immediate',
        ...(answer.total && { size: answer.total }),
      },
      ...(answer.downloaded
        ? { downloaded: true }
        : isUnderWay(answer.status) && { downloading: true, progress: percentOf(answer) }),
    }
  }

  // When the store's check fails, the maker's list answers instead, and `playError` keeps the
  // reason.
  async function ask(): Promise<UpdateState> {
    const how = await install()
    if (!how.store) return askFeed(how)
    try {
      return await askStore()
    } catch (error) {
      const { code } = (error ?? {}) as { code?: string }
      return { ...(await askFeed(how)), playError: code ?? messageOf(error) }
    }
  }

  const keep = (state: UpdateState) => {
    writeSetting(LAST, String(Date.now()))
    writeSetting(CACHE, JSON.stringify(state))
  }

  /** What the last check said, as long as it is fresh and of the same kind of app. */
  async function remembered({ site, code }: Install): Promise<UpdateState | undefined> {
    // A missing time reads as 0, which is long ago, so the first start asks.
    if (!isRecent(Number(readSetting(LAST) ?? 0), SIX_HOURS)) return undefined
    const cached = readRecord(CACHE) as unknown as Partial<UpdateState>
    // A state kept by the other kind of app would offer the wrong way to update, so it is dropped.
    if (typeof cached.current !== 'string' || Boolean(cached.apk) !== site) return undefined
    const { available: update } = cached
    // The update may have been installed since the check: if 1.0.27 was kept and 1.0.27 now runs,
    // it is no longer newer, and the state is told without an update. A site app also compares the
    // codes of equal versions.
    const still =
      update &&
      (isNewer(update.version, current) ||
        (site && update.version === current && (update.versionCode ?? 0) > code))
    return still ? { ...cached, current } : { current, store: !site, ...(site && { apk: true }) }
  }

  // Looks in memory first, then in the kept state, and only then asks. The store is asked instead
  // of the kept state, for that could not tell how far a download is.
  async function state(): Promise<UpdateState> {
    const how = await install()
    if (!now && !how.store) now = await remembered(how)
    if (now) return now
    now = await ask()
    // An answer with an error stays in `now` but is not written, or a later start would take it
    // for a fresh check.
    if (!how.store && !now.error) keep(now)
    return now
  }

  // Events count only when the store itself answered and has an update. Steps on the way go to the
  // progress listeners, the end of a download to the others.
  function hearStore(news: StoreProgress): void {
    if (!now?.play || !now.available) return
    if (isUnderWay(news.status)) {
      const percent = percentOf(news)
      Object.assign(now, { downloading: true, progress: percent })
      if (news.total) now.available.size = news.total
      progress.tell(percent)
    } else if (news.downloaded) {
      Object.assign(now, { downloading: false, downloaded: true })
      announce()
    } else if (news.status === 'failed' || news.status === 'canceled') {
      Object.assign(now, { downloading: false, playFailed: news.status })
      announce()
      // The failure is there only while the listeners are being told, so that a later `state` does
      // not report it again. A listener must read it during the call, because it holds this same
      // object.
      delete now.playFailed
    }
  }

  /** The app came back to the front. */
  async function resumed(): Promise<void> {
    const { store } = await install()
    // Asking the store again is held back for a minute after the last return, asking the maker's
    // list for six hours after the last kept check.
    const wait = store ? isRecent(lastResume, MINUTE) : isRecent(Number(readSetting(LAST) ?? 0), SIX_HOURS)
    if (wait) return
    // Set before the question, so that a store app coming back again while it runs does not ask
    // twice.
    lastResume = Date.now()
    const found = await ask()
    // A failed check leaves the earlier state in place and tells nobody.
    if (found.error) return
    if (!store) keep(found)
    now = found
    announce()
  }

  // Takes a plugin that answers at once or with a promise; a throw and a rejection both leave the
  // app without that event and nothing more.
  const listen = (event: string, hear: (details: unknown) => void) => {
    try {
      void Promise.resolve(updatePlugin()?.addListener?.(event, hear)).catch(() => {})
    } catch {
      // An older shell has no events.
    }
  }
  listen('playState', details => hearStore((details ?? {}) as StoreProgress))
  listen('resume', () => void resumed())

  // Turns a throw into `ok: false` with its message, so the methods built on it resolve even when
  // the plugin refuses. The fields that `work` returns are laid beside `ok`.
  async function step(
    work: () => Promise<object | undefined>,
  ): Promise<UpdateStep & Record<string, unknown>> {
    try {
      return { ok: true, ...(await work()) }
    } catch (error) {
      const { code } = (error ?? {}) as { code?: string }
      return { ok: false, error: { message: messageOf(error), ...(code && { code }) } }
    }
  }

  return {
    async check() {
      now = await ask()
      announce()
      return now
    },
    state,
    onAvailable: available.add,
    onProgress: progress.add,
    openApk: () =>
      step(async () => {
        const url = now?.available?.url
        const open = updatePlugin()?.openUrl
        if (!url || !open) throw new Error(_t('Yangilanish topilmadi'))
        await open({ url })
        return undefined
      }),
    openStore() {
      const listing = APP.services?.store
      if (listing) location.assign(listing)
    },
    playStart: (options = {}) =>
      step(async () => {
        const answer = await updatePlugin()?.playStart?.({ immediate: options.immediate === true })
        // Marks the download as begun without waiting for the first store event. If an event came
        // earlier, its progress is kept.
        if (answer?.type === 'flexible' && answer.result === 'ok' && now)
          Object.assign(now, { downloading: true, progress: now.progress ?? 0 })
        return answer
      }),
    playRestart: () =>
      step(async () => {
        await updatePlugin()?.playComplete?.()
        return undefined
      }),
  }
}
