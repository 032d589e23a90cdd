// A word paper: its name, its blocks, and one of two page settings.
import type { DocumentRecord } from '../records'

const a4 = { size: 'A4', orient: 'portrait' } as const

const settings = {
  /** Margins of 2, 1.5, 2 and 3 cm: the wide one is for binding. */
  official: { ...a4, margins: [76, 57, 76, 113], font: 'Times New Roman', fontSize: 14 },
  /** 2 cm all around and smaller letters, for papers with wide tables or much to say on one page. */
  compact: { ...a4, margins: [76, 76, 76, 76], font: 'Times New Roman', fontSize: 12 },
} satisfies Record<string, DocumentRecord['settings']>

/** The blank of a date stays in one line, and so does the date that is written into it. */
const datesTogether = (doc: string): string =>
  doc.replace(/(«_+») (_+) (20_+)(?: (?=[yг]\.))?/g, (blank, day: string, month: string, year: string) =>
    [day, month, year + (blank.endsWith(' ') ? '&nbsp;' : '')].join('&nbsp;'),
  )

export const paper = (
  name: string,
  blocks: readonly string[],
  look: keyof typeof settings = 'official',
): DocumentRecord => ({ kind: 'doc', name, doc: datesTogether(blocks.join('')), settings: settings[look] })
