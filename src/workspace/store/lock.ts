// Which documents this window holds. Named locks are shared by all windows of the suite: the first window
// that writes a document takes its lock and keeps it until the window goes away.
import type { DocRecord } from './types'

/** Locks held here, with the function that lets each go. */
const held = new Map<string, () => void>()
const claims = new Map<string, Promise<boolean>>()
const readOnly = new Set<string>()

const lockName = (key: string): string => `kelvara-doc:${key}`

/** Absent in old engines and in pages without an origin of their own; writing then goes on unguarded. */
const locks = (): LockManager | undefined => globalThis.navigator?.locks

/** Keeps a granted lock until `release` or until the page goes away. */
const hold = (key: string): Promise<void> => new Promise(letGo => held.set(key, letGo))

export const DocLock = {
  /** True when this window holds the lock afterwards, false when another one has it. Never waits for it. */
  claim(key: string): Promise<boolean> {
    const manager = locks()
    if (!key || held.has(key) || !manager) return Promise.resolve(true)
    const running = claims.get(key)
    if (running) return running
    const claim = new Promise<boolean>(resolve => {
      manager
        .request(lockName(key), { ifAvailable: true }, lock => {
          resolve(lock !== null)
          return lock ? hold(key) : undefined
        })
        // A platform that can't give the lock must not keep the user from saving.
        .catch(() => resolve(true))
    }).finally(() => claims.delete(key))
    claims.set(key, claim)
    return claim
  },

  release(key: string): void {
    held.get(key)?.()
    held.delete(key)
  },

  /** Waits until the other window lets the lock go, takes it and calls back. */
  whenFree(key: string, callback: () => void): void {
    const manager = locks()
    if (!key || held.has(key) || !manager) return
    manager
      .request(lockName(key), () => {
        const holding = hold(key)
        callback()
        return holding
      })
      .catch(error => console.warn('The lock cannot be watched', error))
  },

  held: (key: string): boolean => held.has(key),
  /** Whether this window shows the record without the right to write it. */
  isReadOnly: (id: string | undefined): boolean => id !== undefined && readOnly.has(id),
  /** The ids shown read-only; the guard fills and empties it. */
  _ro: readOnly,
}

/** What must be held to write a record: the record itself, and its file, which other records may share. */
export function lockKeys({ id, handle }: DocRecord): string[] {
  const path = handle && 'path' in handle ? handle.path : null
  return path ? [id, `fayl:${path.replace(/\\/g, '/').toLowerCase()}`] : [id]
}
