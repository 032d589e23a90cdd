// Which files the suite can open so far. A file whose screen is missing has no place in the open dialogs and is
// refused in words.
import { hasPart } from '../../shell/start/suite-parts'
import type { DocKind } from '../store/types'
import { OPEN_EXT, typeOfExt } from './file-types'

export const hasScreen = (kind: DocKind): boolean => hasPart(kind)
/** What the PDF screen may go on with once a file is open. */
export const hasPdfTool = (tool: 'pdf-marks' | 'pdf-to-word'): boolean => hasPart(tool)

/** The file type has an editor that reads it. */
export function canOpen(ext: string): boolean {
  const kind = typeOfExt(ext)
  return kind !== undefined && hasScreen(kind)
}

/** What an open dialog offers; the content of a file that may be several things decides later. */
export const openableExtensions = (extensions: readonly string[] = OPEN_EXT): string[] =>
  extensions.filter(ext => !typeOfExt(ext) || canOpen(ext))
