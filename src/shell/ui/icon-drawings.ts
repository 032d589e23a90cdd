// All drawings of the kit by name, in the order in which the icons are listed. They stand in files by theme.

import { cellDrawings } from './drawings/cells'
import { fileDrawings } from './drawings/files'
import { languageDrawings } from './drawings/language'
import { pageDrawings } from './drawings/page'
import { pdfDrawings } from './drawings/pdf'
import { slideMoveDrawings } from './drawings/slide-moves'
import { slideShowDrawings } from './drawings/slide-show'
import { slideToolDrawings } from './drawings/slide-tools'
import { slideDrawings } from './drawings/slides'
import { textDrawings } from './drawings/text'

export const drawings: Readonly<Record<string, string>> = {
  ...fileDrawings,
  ...textDrawings,
  ...pageDrawings,
  ...cellDrawings,
  ...languageDrawings,
  ...pdfDrawings,
  ...slideDrawings,
  ...slideToolDrawings,
  ...slideShowDrawings,
  ...slideMoveDrawings,
}
