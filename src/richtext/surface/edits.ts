// Every text that comes into a surface or goes out of it passes here, whoever changes it: keys, paste, drop,
// corrections, replacing, joining, cells. Whoever has to see all of it, such as tracked changes, watches here.
import type { Off } from '../../shell/base/events'

/** The place in a list, the cells of a table, what parts the text, and what stands beside it: contents, comments, headers. */
export type Unmarkable = 'list' | 'table' | 'break' | 'beside'

export interface EditWatcher {
  /**
   * Text is about to go. True keeps it where it stands: the watcher has marked it as removed, and set the range around
   * its marks. The range may reach over several paragraphs, or hold nothing but the edge between two.
   */
  remove?(range: Range): boolean
  /**
   * Text is about to come in at a caret. The watcher may set the range elsewhere, such as behind removed text. `isEnd`: it
   * is the end of a paragraph.
   */
  place?(caret: Range, isEnd?: boolean): void
  /**
   * Text has come in and stands in the range, which the watcher keeps around it. The caret goes to its end. A range that
   * selects a single paragraph from outside says that it is new itself.
   */
  insert?(range: Range): void
  /** The line with the caret is about to be parted by a new paragraph. What is answered is called when it has been. */
  part?(caret: Range): () => void
  /**
   * Something has changed that no mark in the text can show. Whoever marks changes says so, unless the blocks that have to
   * do with it are new themselves.
   */
  unmarked?(what: Unmarkable, blocks?: readonly Element[]): void
  /** A text that has just come in, and that its author may still write in other signs where it stands. */
  isFresh?(text: Text): boolean
  /** What the range holds goes for good. What is answered is called with the caret when it has gone. */
  take?(range: Range): (caret: Range) => void
}

export interface Edits extends Required<EditWatcher> {
  /** Somebody watches: then nothing is left to the browser that changes text. */
  readonly watched: boolean
  /** Removed text may have to stay. */
  readonly keeps: boolean
  add(watcher: EditWatcher): Off
}

export function createEdits(): Edits {
  const watchers = new Set<EditWatcher>()
  return {
    get watched() {
      return watchers.size > 0
    },
    get keeps() {
      return [...watchers].some(({ remove }) => remove)
    },
    add(watcher) {
      watchers.add(watcher)
      return () => watchers.delete(watcher)
    },
    remove: range => [...watchers].map(watcher => watcher.remove?.(range) ?? false).includes(true),
    place(caret, isEnd) {
      for (const watcher of watchers) watcher.place?.(caret, isEnd)
    },
    insert(range) {
      for (const watcher of watchers) watcher.insert?.(range)
    },
    part(caret) {
      const parted = [...watchers].map(watcher => watcher.part?.(caret))
      return () => {
        for (const tell of parted) tell?.()
      }
    },
    unmarked(what, blocks) {
      for (const watcher of watchers) watcher.unmarked?.(what, blocks)
    },
    isFresh: text => [...watchers].every(({ remove, isFresh }) => !remove || isFresh?.(text)),
    take(range) {
      const taken = [...watchers].map(watcher => watcher.take?.(range))
      return caret => {
        for (const tell of taken) tell?.(caret)
      }
    },
  }
}
