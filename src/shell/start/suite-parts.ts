// What the suite has so far. Whoever adds a part says so here, and nowhere else: the tiles and templates of the
// home screen, the open dialogs and the About box follow.
export type SuitePart =
  'doc' | 'sheet' | 'slides' | 'pdf' | 'pdf-marks' | 'pdf-to-word' | 'drive' | 'updates' | 'print-centre'

const PARTS: ReadonlySet<SuitePart> = new Set<SuitePart>([
  'doc',
  'sheet',
  'slides',
  'pdf',
  'pdf-marks',
  'pdf-to-word',
  'updates',
])

export const hasPart = (part: SuitePart): boolean => PARTS.has(part)
