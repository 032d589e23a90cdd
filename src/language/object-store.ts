// Small stores in the object database: one store of records with an `id`, opened afresh for each operation.

export interface ObjectStore<T extends { id: string }> {
  all(): Promise<T[]>
  get(id: string): Promise<T | undefined>
  put(record: T): Promise<void>
  delete(id: string): Promise<void>
}

export function objectStore<T extends { id: string }>(database: string, store: string): ObjectStore<T> {
  const open = () =>
    new Promise<IDBDatabase>((resolve, reject) => {
      const request = indexedDB.open(database, 1)
      request.onupgradeneeded = () => request.result.createObjectStore(store, { keyPath: 'id' })
      request.onsuccess = () => resolve(request.result)
      request.onerror = () => reject(request.error)
    })

  /** Resolves once the transaction has completed, so that what was written is there. */
  async function run<R>(
    mode: IDBTransactionMode,
    work: (store: IDBObjectStore) => IDBRequest<R>,
  ): Promise<R> {
    const base = await open()
    try {
      return await new Promise<R>((resolve, reject) => {
        const transaction = base.transaction(store, mode)
        const request = work(transaction.objectStore(store))
        transaction.oncomplete = () => resolve(request.result)
        transaction.onerror = transaction.onabort = () => reject(transaction.error)
      })
    } finally {
      base.close()
    }
  }

  return {
    all: () => run<T[]>('readonly', records => records.getAll()),
    get: id => run<T | undefined>('readonly', records => records.get(id)),
    put: async record => void (await run('readwrite', records => records.put(record))),
    delete: id => run('readwrite', records => records.delete(id)),
  }
}
