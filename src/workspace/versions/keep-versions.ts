// The history of a document: whole states, taken now and then as the user works. A state equal to the last one
// is not stored again, also after a reload, since the hash of the newest version is read back.
import { source } from '../../shell/texts/translate'
import { pause } from '../bounded'
import { hashStr } from '../store/content-hash'
import { Store } from '../store/documents'
import type { DocKind, DocRecord, VersionInfo } from '../store/types'

/** While the document changes, a version is kept this often, in ms. */
export const VERSION_EVERY = 180_000
/** A version waits for other work so long, in ms: newer ones must not overtake it. */
const PATIENCE = 5000

interface State {
  data: unknown
  label: string
}

interface TakeOptions {
  /** Also when the last version has the same content. */
  force?: boolean
  earlier?: State
  /** What the user waits for comes first: in a long document a version is much work. */
  after?: Promise<unknown>
}

export interface VersionSource {
  kind: DocKind
  getRec(): DocRecord | undefined
  snapshot(): State
  /** Another window writes the document, and its history. */
  isReadOnly(): boolean
}

export interface VersionKeeper {
  /** The document changed since the last version. */
  markChanged(): void
  readonly changed: boolean
  /** Time since the last version, or since the page was opened, in ms. */
  age(): number
  /** Keeps the current state, or an earlier one; undefined when it was not stored. */
  take(reason: string, options?: TakeOptions): Promise<string | undefined>
  /** What the current state is compared with from now on; nothing compares with no version. */
  compareWith(version?: Pick<VersionInfo, 'hash'> & { ts?: number }): void
}

export function createVersionKeeper(config: VersionSource): VersionKeeper {
  let changes = 0
  /** So many of them the last version holds. */
  let kept = 0
  let lastAt = Date.now()
  let lastHash: string | undefined

  return {
    markChanged() {
      changes++
    },
    get changed() {
      return changes !== kept
    },
    age: () => Date.now() - lastAt,

    async take(reason, { force = false, earlier, after } = {}) {
      const record = config.getRec()
      if (!record?.id || config.isReadOnly()) return undefined
      const { data, label } = earlier ?? config.snapshot()
      const now = changes
      if (after) await Promise.race([after, pause(PATIENCE)])
      const text = typeof data === 'string' ? data : JSON.stringify(data)
      const hash = hashStr(text)
      if (!earlier) kept = now
      if (hash === lastHash && !force) return undefined
      const before = lastHash
      lastHash = hash
      try {
        const vid = await Store.addVersion(record.id, {
          kind: config.kind,
          data,
          size: text.length,
          label,
          name: record.name ?? '',
          reason: source(reason),
          hash,
        })
        lastAt = Date.now()
        return vid
      } catch (error) {
        // Nothing was kept: the next occasion tries again.
        lastHash = before
        kept = -1
        throw error
      }
    },

    compareWith(version) {
      lastHash = version?.hash
      // A clock that was set back must not stop the history.
      if (version?.ts) lastAt = Math.min(version.ts, Date.now())
    },
  }
}
