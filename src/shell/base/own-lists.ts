// What people have put together over time: taught words, signatures, links. Such a list is their work, so it stands in the
// database of documents; the settings' store, where it is read at once, only has a copy. Windows share the list: each change is
// made to the list as it is then, whoever wrote it last.
import { readSetting, removeSetting, writeSetting } from './settings-store'

/** Gives the list a new state in one go. Undefined means that there is none so far, as `change` may answer as well. */
export type ListStore = (
  name: string,
  change: (list: readonly unknown[] | undefined) => readonly unknown[] | undefined,
) => Promise<readonly unknown[] | undefined>

let store: ListStore | undefined

/** From now on lists are kept there. */
export function keepListsIn(place: ListStore): void {
  store = place
}

export interface OwnList<Item> {
  now(): readonly Item[]
  /** The page sees the change at once. */
  change(change: (items: readonly Item[]) => readonly Item[]): void
  /** Takes over what other windows and earlier pages have put there, now and from now on. */
  follow(changed?: () => void): void
}

/** `read` leaves out what is no item. */
export function ownList<Item>(
  name: string,
  read: (entries: readonly unknown[]) => readonly Item[],
): OwnList<Item> {
  let items: readonly Item[] | undefined
  const copied = (): readonly unknown[] | undefined => {
    try {
      const entries: unknown = JSON.parse(readSetting(name) ?? 'null')
      return Array.isArray(entries) ? entries : undefined
    } catch {
      return undefined // Not ours or broken.
    }
  }
  const now = () => (items ??= read(copied() ?? []))
  const take = (list: readonly unknown[] | undefined): boolean => {
    const before = JSON.stringify(now())
    if (list) items = read(list)
    const after = JSON.stringify(items)
    if (list?.length === 0) removeSetting(name)
    else if (list) writeSetting(name, JSON.stringify(list))
    return before !== after
  }
  const inStore = async (change: Parameters<ListStore>[1]): Promise<boolean> => {
    try {
      return take(await store?.(name, change))
    } catch (error) {
      console.warn(`The list ${name} stays in this window`, error)
      return false
    }
  }
  return {
    now,
    change(change) {
      // Another window may have changed the copy.
      const known = copied()
      take(change(known && !store ? read(known) : now()))
      void inStore(list => change(read(list ?? known ?? [])))
    },
    follow(changed = () => {}) {
      const look = async () => {
        // A list from before this store goes there.
        if (await inStore(list => list ?? copied())) changed()
      }
      addEventListener('storage', ({ key }) => {
        if (key !== name && key !== null) return
        if (!store) items = undefined
        if (store) void look()
        else changed()
      })
      if (store) void look()
    },
  }
}
