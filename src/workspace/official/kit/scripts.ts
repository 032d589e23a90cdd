// The same paper in the other script. Only texts change: never markup, formulas, or what was marked to stay.
import type { DeckRecord, DocumentRecord, TemplateRecord, WorkbookRecord } from '../records'
import { KEPT, LETTER } from './marks'

type Convert = (text: string) => string

/**
 * Splitting by a pattern with one group puts the kept pieces at odd places: `{=Excel} va` becomes
 * an empty text, "Excel" and " va". The markers themselves drop out.
 */
const keptPieces = new RegExp(`${KEPT[0]}([^${KEPT[1]}]*)${KEPT[1]}`)

const letters = new RegExp(`${LETTER}.`, 'g')

/**
 * Marked letters are raised only after the conversion, so `convert` meets them small and has to
 * leave the marker before them in place.
 */
const converted = (text: string, convert: Convert): string =>
  text
    .split(keptPieces)
    .map((piece, at) => (at % 2 === 1 ? piece : convert(piece)))
    .join('')
    .replace(letters, letter => letter.slice(1).toUpperCase())

/**
 * Tags and entities fall at odd places and pass unchanged. A kept piece must lie within one
 * stretch of text: with a tag inside it, its two markers would land in different pieces and stay
 * in the paper.
 */
const inDocument = (record: DocumentRecord, say: Convert): DocumentRecord => ({
  ...record,
  name: say(record.name),
  doc: record.doc
    .split(/(<[^>]*>|&\w+;)/)
    .map((piece, at) => (at % 2 === 1 ? piece : say(piece)))
    .join(''),
})

/**
 * Formulas need no case here, since `workbook` has already wrapped them in keep markers.
 */
const inWorkbook = (record: WorkbookRecord, say: Convert): WorkbookRecord => ({
  ...record,
  name: say(record.name),
  wb: {
    ...record.wb,
    sheets: record.wb.sheets.map(sheet => ({
      ...sheet,
      name: say(sheet.name),
      cells: Object.fromEntries(
        Object.entries(sheet.cells).map(([address, cell]) => [address, { ...cell, v: say(cell.v ?? '') }]),
      ),
    })),
  },
})

const inDeck = ({ name, deck, kind }: DeckRecord, say: Convert): DeckRecord => ({
  kind,
  name: say(name),
  deck: {
    title: say(deck.title),
    theme: deck.theme,
    slides: deck.slides.map(slide => ({
      ...slide,
      t: slide.t.map(text => (typeof text === 'string' ? say(text) : text.map(say))),
      ...(slide.labels && {
        labels: { cats: slide.labels.cats.map(say), series: slide.labels.series.map(say) },
      }),
      ...(slide.table && { table: slide.table.map(row => row.map(say)) }),
    })),
  },
})

/** The finished record, its texts as `convert` writes them; without one they stay as they are. */
export function written<Kind extends TemplateRecord>(record: Kind, convert?: Convert): Kind
/**
 * Records go through here even without a converter, because this pass also removes the keep
 * markers and raises the marked letters.
 */
export function written(record: TemplateRecord, convert: Convert = text => text): TemplateRecord {
  const say = (text: string) => converted(text, convert)
  if (record.kind === 'doc') return inDocument(record, say)
  return record.kind === 'sheet' ? inWorkbook(record, say) : inDeck(record, say)
}
