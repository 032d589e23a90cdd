// The connection to the document database and its transactions. A transaction's result is handed over only
// when the transaction has completed; with strict durability the data is then on the disk, so a power cut
// right after a save loses nothing.

import { answerWithin, pause } from '../bounded'
import { explained, storeFailure } from './trouble'

export const DB_NAME = 'mavren-ofis'
export const DB_VERSION = 2
export type StoreName = 'docs' | 'versions'

let connection: Promise<IDBDatabase> | null = null

/** A window of a newer version waits for the database this long at most, in ms. */
const LAST_WRITES = 2000
/** The database opens within this time, in ms, or another window holds it. */
const PATIENCE = 10_000

const beforeTakeover: (() => unknown)[] = []

/** Runs when a newer version of the suite asks for the database: the last chance to write to it. */
export function onTakeover(listener: () => unknown): void {
  beforeTakeover.push(listener)
}

/** The page's one connection, opened on first need and again after it was lost. */
export function openDatabase(): Promise<IDBDatabase> {
  if (connection) return connection
  const answer = new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open(DB_NAME, DB_VERSION)
    request.onupgradeneeded = () => {
      const { result: base } = request
      if (!base.objectStoreNames.contains('docs')) base.createObjectStore('docs', { keyPath: 'id' })
      if (!base.objectStoreNames.contains('versions'))
        base.createObjectStore('versions', { keyPath: 'vid' }).createIndex('docId', 'docId')
    }
    request.onblocked = () => console.warn('IndexedDB: eski ulanish yopilishi kutilmoqda')
    request.onerror = () => reject(explained(request.error))
    request.onsuccess = () => {
      const { result: base } = request
      // Too late: whoever asked was told that the database is busy, and asks again.
      if (connection !== opening) return base.close()
      base.onversionchange = async () => {
        await Promise.race([
          Promise.allSettled(beforeTakeover.map(listener => listener())),
          pause(LAST_WRITES),
        ])
        base.close()
        forget()
      }
      base.onclose = forget
      resolve(base)
    }
  })
  const opening = answerWithin(PATIENCE, answer, () => storeFailure('BUSY'))
  const forget = () => {
    if (connection === opening) connection = null
  }
  connection = opening
  opening.catch(forget)
  return opening
}

async function dropConnection(): Promise<void> {
  const old = connection
  connection = null
  // It may never have opened; there is nothing to close then.
  await old?.then(
    base => base.close(),
    () => {},
  )
}

/** Issues requests and returns how to read the result once the transaction has completed. */
export type Work<T> = (transaction: IDBTransaction) => () => T

function run<T>(
  base: IDBDatabase,
  stores: readonly StoreName[],
  mode: 'readonly' | 'readwrite',
  work: Work<T>,
): Promise<T> {
  return new Promise((resolve, reject) => {
    const transaction = open(base, stores, mode)
    const result = work(transaction)
    let failed: unknown
    transaction.onerror = ({ target }) => {
      failed = (target as IDBRequest).error
    }
    // Safari completes a transaction that was committed by hand, also when a request in it has failed.
    transaction.oncomplete = () => (failed ? reject(failed) : resolve(result()))
    // A failed request ends the transaction, which has a name for the failure only then.
    transaction.onabort = () => reject(transaction.error ?? new Error('Tranzaksiya bekor qilindi'))
  })
}

function open(base: IDBDatabase, stores: readonly StoreName[], mode: 'readonly' | 'readwrite') {
  if (mode === 'readonly') return base.transaction([...stores], mode)
  try {
    return base.transaction([...stores], mode, { durability: 'strict' })
  } catch (error) {
    // Only an engine that doesn't know the option refuses it this way.
    if (error instanceof TypeError) return base.transaction([...stores], mode)
    throw error
  }
}

/** Failures that pass by themselves, for instance while the database is still busy with the last closing. */
const passing = new Set(['UnknownError', 'InvalidStateError'])
const ATTEMPTS = 5

/** A transaction that takes longer, in ms, hangs. */
const LONGEST = 60_000

/** After so many ms people ask themselves what is going on. */
const NOTICEABLE = 4000
const waiters: ((isWaiting: boolean) => unknown)[] = []
let waiting = 0

/** Runs when something that is wanted from the database takes long, and when nothing is waited for any more. */
export function onLongWait(listener: (isWaiting: boolean) => unknown): void {
  waiters.push(listener)
}

/** For documents that people wait for. Who writes sees it in the status. */
export async function toldWhenLong<T>(answer: Promise<T>): Promise<T> {
  let isTold = false
  const tell = (change: number) => {
    const before = waiting
    waiting += change
    if (before === 0 || waiting === 0) for (const listener of waiters) listener(waiting > 0)
  }
  const timer = setTimeout(() => {
    isTold = true
    tell(1)
  }, NOTICEABLE)
  try {
    return await answer
  } finally {
    clearTimeout(timer)
    if (isTold) tell(-1)
  }
}

/**
 * Runs one transaction, again on a new connection after a passing failure. The work may therefore run more
 * than once and must do nothing but issue requests.
 */
export async function transact<T>(
  stores: readonly StoreName[],
  mode: 'readonly' | 'readwrite',
  work: Work<T>,
  attempts = ATTEMPTS,
): Promise<T> {
  for (let attempt = 1; ; attempt++) {
    try {
      const base = await openDatabase()
      return await answerWithin(LONGEST, run(base, stores, mode, work), () => storeFailure('BUSY'))
    } catch (error) {
      const { name } = ((error as Error).cause ?? error) as Error
      if (attempt >= attempts || !passing.has(name)) throw explained(error)
      await dropConnection()
      await pause(300 * attempt)
    }
  }
}
