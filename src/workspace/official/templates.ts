// All official papers as they are built into data scripts. Uzbek papers are written in Latin script; their Cyrillic
// twins follow from them.
import { toCyrillic } from '../../language/scripts/latin-cyrillic'
import { deckPapers } from './decks/papers'
import { documentPapers } from './documents/papers'
import { written } from './kit/scripts'
import type { TemplateRecord } from './records'
import { russianPapers } from './russian/papers'
import { workbookPapers } from './workbooks/papers'

export const TWIN = '-kirill'

export function allTemplates(): ReadonlyMap<string, TemplateRecord> {
  const uzbek = Object.entries<TemplateRecord>({ ...documentPapers, ...workbookPapers, ...deckPapers })
  return new Map([
    ...uzbek.map(([id, record]) => [id, written(record)] as const),
    ...uzbek.map(([id, record]) => [id + TWIN, written(record, toCyrillic)] as const),
    ...Object.entries(russianPapers).map(([id, record]) => [id, written(record)] as const),
  ])
}
