// The drawings of the kit by name. Those that every screen may show are there from the start, those of single screens come with
// their pages.

import { cellDrawings } from './drawings/cells'
import { fileDrawings } from './drawings/files'
import { languageDrawings } from './drawings/language'
import { pageDrawings } from './drawings/page'
import { signDrawings } from './drawings/signs'
import { textDrawings } from './drawings/text'

export const drawings: Record<string, string> = {
  ...fileDrawings,
  ...textDrawings,
  ...pageDrawings,
  ...cellDrawings,
  ...languageDrawings,
  ...signDrawings,
}

export function addDrawings(...themes: readonly Readonly<Record<string, string>>[]): void {
  Object.assign(drawings, ...themes)
}
