// All releases, the newest first, in the form that the About box and the maker's list of updates share.
import { from100 } from './from-1-0-0'
import { from108 } from './from-1-0-8'
import { from1015 } from './from-1-0-15'
import { from1020 } from './from-1-0-20'

const column = (notes: readonly (readonly string[])[], at: number) => notes.map(note => note[at] ?? '')

export const changelog = [...from1020, ...from1015, ...from108, ...from100].map(([version, date, notes]) => ({
  version,
  date,
  notes: column(notes, 0),
  notes_ru: column(notes, 1),
  notes_en: column(notes, 2),
}))
