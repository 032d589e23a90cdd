// What a paragraph or a run looks like in the end. Sources are laid over each other as Word does it: the
// document defaults, the table style, the paragraph style with all its ancestors, the direct formatting. A
// source that puts the paragraph into a list brings the indents of the list's level with it, under its own.
import { attr, kid } from '../../../../office/xml'
import type { Numbering, NumLevel } from './numbering'
import {
  type ParaProps,
  type RunProps,
  readLevelNumber,
  readParaProps,
  readRunProps,
  value,
} from './properties'
import { readStyleRun, type Styles } from './styles'

/** What the table style gives to the text of a cell. */
export interface CellFormat {
  readonly P: ParaProps
  readonly R: RunProps
}

export interface ResolvedParagraph {
  P: ParaProps
  R: RunProps
  /** The style in force. */
  sid?: string
}

export interface Resolver {
  /** The look of an unstyled paragraph. */
  readonly base: CellFormat
  /** What the page itself takes over of its letters; all else stands on the paragraphs. */
  readonly page: RunProps
  /** What a style makes of a paragraph; that of paragraphs without one when there is none. */
  ofStyle(id: string | undefined, cell?: CellFormat): CellFormat
  paragraph(pPr: Element | undefined, cell?: CellFormat): ResolvedParagraph
  /** What a level of a list gives to its paragraphs, over what their style does. */
  inList(style: ParaProps, numId: string, ilvl: number): ParaProps
  run(rPr: Element | undefined, paragraph: RunProps): RunProps
}

/** Lays the fields that are set over a record. */
export function lay<T extends object>(into: T, over: Partial<T>): T {
  for (const [name, field] of Object.entries(over))
    if (field !== undefined) (into as Record<string, unknown>)[name] = field
  return into
}

export function makeResolver(styles: Styles, numberings: ReadonlyMap<string, Numbering>): Resolver {
  const { fontOf, defaults, normalId } = styles

  function layParagraph(into: ParaProps, pPr: Element | undefined, styleId?: string): void {
    const numPr = kid(pPr, 'w:numPr')
    if (numPr) {
      const numbering = numberings.get(value(numPr, 'w:numId') ?? into.numId ?? '')
      const linked = styleId === undefined ? undefined : levelOfStyle(numbering, styleId)
      const ilvl = linked ?? readLevelNumber(kid(numPr, 'w:ilvl')) ?? into.ilvl ?? 0
      lay(into, { ilvl, ...numbering?.levels.get(ilvl)?.place })
      readParaProps(pPr, into)
      into.ilvl = ilvl
    } else readParaProps(pPr, into)
  }

  // Most paragraphs look like many others: each style is worked out once for the body and once for each
  // kind of cell.
  const outsideTables: CellFormat = { P: {}, R: {} }
  const styled = new WeakMap<CellFormat, Map<string | undefined, CellFormat>>()
  function ofStyle(sid: string | undefined, cell: CellFormat): CellFormat {
    let known = styled.get(cell)
    if (!known) styled.set(cell, (known = new Map()))
    let format = known.get(sid)
    if (!format) {
      const P = lay({ ...defaults.P }, cell.P)
      for (const { id, element } of styles.chain(sid)) layParagraph(P, kid(element, 'w:pPr'), id)
      format = { P, R: readStyleRun(styles, sid, lay({ ...defaults.R }, cell.R)) }
      known.set(sid, format)
    }
    return format
  }

  const characterStyles = new Map<string, RunProps>()
  function ofCharacterStyle(id: string): RunProps {
    let known = characterStyles.get(id)
    if (!known) characterStyles.set(id, (known = readStyleRun(styles, id)))
    return known
  }

  const base = ofStyle(normalId, outsideTables)
  return {
    base,
    page: { font: base.R.font, sz: base.R.sz },
    ofStyle: (id, cell = outsideTables) => ofStyle(id ?? normalId, cell),
    paragraph(pPr, cell = outsideTables) {
      const named = value(pPr, 'w:pStyle')
      const sid = styles.chain(named).length > 0 ? named : normalId
      const { P, R } = ofStyle(sid, cell)
      const own = { ...P }
      layParagraph(own, pPr)
      return { P: own, R: { ...R }, sid }
    },
    inList: (style, numId, ilvl) =>
      lay({ ...style, numId, ilvl }, { ...numberings.get(numId)?.levels.get(ilvl)?.place }),
    run(rPr, paragraph) {
      if (!rPr) return paragraph
      const style = attr(kid(rPr, 'w:rStyle'), 'w:val')
      return readRunProps(rPr, fontOf, lay({ ...paragraph }, style ? ofCharacterStyle(style) : {}))
    },
  }
}

/** Numbered headings: each level of their list names the style that stands for it. */
function levelOfStyle(numbering: Numbering | undefined, styleId: string): number | undefined {
  for (const [number, { style }] of numbering?.levels ?? new Map<number, NumLevel>())
    if (style === styleId) return number
  return undefined
}
