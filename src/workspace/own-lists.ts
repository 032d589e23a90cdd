// The lists that people put together over time, such as taught words and signatures, beside the short forms of documents.
import { keepListsIn } from '../shell/base/own-lists'
import { loadLinks } from './sharing/my-links'
import { transact } from './store/database'

interface StoredList {
  vid: readonly ['list', name: string]
  list: readonly unknown[]
}

/** To be called before anybody asks for such a list. */
export function startOwnLists(): void {
  keepListsIn((name, change) =>
    transact(['versions'], 'readwrite', tx => {
      const lists = tx.objectStore('versions')
      const vid = ['list', name] as const
      const request: IDBRequest<StoredList | undefined> = lists.get([...vid])
      let list: readonly unknown[] | undefined
      request.onsuccess = () => {
        const before = request.result?.list
        list = change(before)
        if (list && list !== before) lists.put({ vid, list } satisfies StoredList)
      }
      return () => list
    }),
  )
  loadLinks()
}
