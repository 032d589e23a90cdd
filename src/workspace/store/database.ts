// The connection to the document database and its transactions. A transaction's result is handed over only
// when the transaction has completed; with strict durability the data is then on the disk, so a power cut
// right after a save loses nothing.

export const DB_NAME = 'mavren-ofis'
export const DB_VERSION = 2
export type StoreName = 'docs' | 'versions'

let connection: Promise<IDBDatabase> | null = null

/** The page's one connection, opened on first need and again after it was lost. */
function db(): Promise<IDBDatabase> {
  if (connection) return connection
  const opening = new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open(DB_NAME, DB_VERSION)
    request.onupgradeneeded = () => {
      const { result: base } = request
      if (!base.objectStoreNames.contains('docs')) base.createObjectStore('docs', { keyPath: 'id' })
      if (!base.objectStoreNames.contains('versions'))
        base.createObjectStore('versions', { keyPath: 'vid' }).createIndex('docId', 'docId')
    }
    request.onblocked = () => console.warn('IndexedDB: eski ulanish yopilishi kutilmoqda')
    request.onerror = () => reject(request.error)
    request.onsuccess = () => {
      const { result: base } = request
      // Another page wants a newer database: make room and open again on demand.
      base.onversionchange = () => {
        base.close()
        forget()
      }
      base.onclose = forget
      resolve(base)
    }
  })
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
    const failed = () => reject(transaction.error ?? new Error('Tranzaksiya bekor qilindi'))
    const result = work(transaction)
    transaction.oncomplete = () => resolve(result())
    transaction.onerror = failed
    transaction.onabort = failed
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

/**
 * Runs one transaction, again on a new connection after a passing failure. The work may therefore run more
 * than once and must do nothing but issue requests.
 */
export async function transact<T>(
  stores: readonly StoreName[],
  mode: 'readonly' | 'readwrite',
  work: Work<T>,
): Promise<T> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await run(await db(), stores, mode, work)
    } catch (error) {
      if (attempt >= ATTEMPTS || !(error instanceof DOMException && passing.has(error.name))) throw error
      await dropConnection()
      await new Promise(resolve => setTimeout(resolve, 300 * attempt))
    }
  }
}
