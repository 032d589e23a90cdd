// What the suite has so far. A kind of document without its screen has no tile and no templates on the home
// screen; a file whose screen or reader is missing has no place in the open dialogs and is refused in words.
// Whoever adds a screen or a reader says so here, and nowhere else.
import type { DocKind } from '../store/types'
import { OPEN_EXT, typeOfExt } from './file-types'

const SCREENS: readonly DocKind[] = ['doc', 'sheet']
const WITHOUT_READER: ReadonlySet<string> = new Set(['doc', 'dot', 'odt', 'ott', 'rtf', 'wordml'])

export const hasScreen = (kind: DocKind): boolean => SCREENS.includes(kind)

/** The file type has an editor that reads it. */
export function canOpen(ext: string): boolean {
  const kind = typeOfExt(ext)
  return kind !== undefined && hasScreen(kind) && !WITHOUT_READER.has(ext)
}

/** What an open dialog offers; the content of a file that may be several things decides later. */
export const openableExtensions = (extensions: readonly string[] = OPEN_EXT): string[] =>
  extensions.filter(ext => !typeOfExt(ext) || canOpen(ext))
