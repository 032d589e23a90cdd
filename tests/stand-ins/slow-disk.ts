// A disk that takes its time: the store begins each write late, and the browser drops it when the page is gone by then.

/** Runs in the page before its scripts. The home screen isn't held up. */
export function slowDisk(): void {
  const { transaction } = IDBDatabase.prototype
  IDBDatabase.prototype.transaction = function (stores, mode, options) {
    if (mode === 'readwrite' && location.search) {
      const end = performance.now() + 1500
      const store = transaction.call(this, ['docs', 'versions'], mode).objectStore('docs')
      const wait = () => {
        if (performance.now() < end) store.get('-').onsuccess = wait
      }
      wait()
    }
    return transaction.call(this, stores, mode, options)
  }
}
