// The screens that the suite has. A kind of document without its screen has no tile and no templates on the
// home screen and no place in its open dialog, and a file of that kind is refused in words. Whoever adds a
// screen names its kind here, and nowhere else.
import type { DocKind } from '../store/types'
import { OPEN_EXT, typeOfExt } from './file-types'

const SCREENS: readonly DocKind[] = ['doc', 'sheet']

export const hasScreen = (kind: DocKind): boolean => SCREENS.includes(kind)

/** What an open dialog offers; the content of a file that may be several things decides later. */
export const openableExtensions = (): string[] =>
  OPEN_EXT.filter(ext => {
    const kind = typeOfExt(ext)
    return !kind || hasScreen(kind)
  })
