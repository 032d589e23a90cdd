// The blocks that word papers are made of, from top to bottom of a page. Each takes marked text (see marks.ts) and
// gives its HTML; several texts are several lines.
import { inline, wholeDate } from './marks'

const lines = (texts: readonly string[]): string => inline(texts.join('\n'))
const paragraph = (style: string, texts: readonly string[]): string =>
  `<p style="${style}">${lines(texts)}</p>`

/** Running text: justified, with a first-line indent of 1.25 cm. */
export const body = (...texts: string[]): string => paragraph('text-align:justify;text-indent:35.43pt', texts)

/** Left, without an indent: labels, attachments, closing formulas. */
export const plain = (...texts: string[]): string => `<p>${lines(texts)}</p>`

/** On the right: to whom and from whom, or who approves. */
export const right = (...texts: string[]): string => paragraph('text-align:right', texts)

export const centred = (...texts: string[]): string => paragraph('text-align:center', texts)

/** The kind of the paper, its subject, the heading of a section: centred and bold. */
export const title = (...texts: string[]): string => centred(`**${texts.join('\n')}**`)

/** An empty line. */
export const gap = '<p><br></p>'

/** What follows begins a new page, whatever is written before. */
export const newPage = '<div class="page-break" contenteditable="false"></div>'

const items = (texts: readonly string[], open = '<li>'): string =>
  texts.map(text => `${open}${inline(text)}</li>`).join('')

export const numbered = (...texts: string[]): string => `<ol>${items(texts)}</ol>`
export const bullets = (...texts: string[]): string => `<ul>${items(texts)}</ul>`

/** The points of an order: numbered in a hanging indent and justified. */
export const points = (...texts: string[]): string =>
  `<ol class="ml">${items(texts, '<li style="text-align:justify">')}</ol>`

/** A cell with its text; a finished block in place of a text stays as it is. */
const cell = (style: string, text: string): string =>
  `<td${style && ` style="${style}"`}>${text.startsWith('<') ? text : inline(text)}</td>`

/** A table without lines, which places texts side by side: each cell with its style. */
export const layout = (...rows: (readonly [style: string, text: string])[][]): string =>
  `<table class="nb"><tbody>${rows
    .map(row => `<tr>${row.map(([style, text]) => cell(style, text)).join('')}</tr>`)
    .join('')}</tbody></table>`

/** The cell on the right is narrow: a date in it widens it sooner than it breaks. */
const inOnePiece = (text: string): string =>
  text.replace('{sana} y.', wholeDate('y')).replace('{sana} г.', wholeDate('г'))

/** Left, middle and right of one line: place and date, or position, signature and name. */
export const row = (left: string, middle: string, end: string): string =>
  layout([
    ['width:40%', left],
    ['width:30%;text-align:center', middle],
    ['width:30%;text-align:right', inOnePiece(end)],
  ])

/** Two columns of lines, such as the details of two parties. */
export const halves = (left: string, end: string): string =>
  layout([
    ['width:50%;vertical-align:top', left],
    ['width:50%;vertical-align:top', end],
  ])

export interface RuledTable {
  /** The heads with the widths of their columns in per cent. */
  columns: readonly (readonly [head: string, width: number])[]
  /** The texts of each row; a row may end early. */
  rows: readonly (readonly string[])[]
  /** What stands in cells without a text: nothing, or a new line where the empty row has to keep its height. */
  empty?: string
}

export function table({ columns, rows, empty }: RuledTable): string {
  const line = (texts: readonly string[]) =>
    `<tr>${columns.map(([, width], at) => cell(`width:${width}%`, texts[at] || empty || '')).join('')}</tr>`
  const heads = columns.map(([head]) => `**${head}**`)
  return `<table><tbody>${[heads, ...rows].map(line).join('')}</tbody></table>`
}

/** A form with lines: what is asked in bold on the left, the answer in the rest of the row. */
export const form = (width: number, ...rows: (readonly [label: string, answer: string])[]): string =>
  `<table><tbody>${rows
    .map(([label, answer]) => `<tr>${cell(`width:${width}%`, `**${label}**`)}${cell('', answer)}</tr>`)
    .join('')}</tbody></table>`

/** Rows that bear only their numbers. */
export const numberedRows = (first: number, last: number): string[][] =>
  Array.from({ length: last - first + 1 }, (_, at) => [String(first + at)])

export type Section = readonly [heading: string, ...clauses: string[]]

/** A paragraph, or a table without lines, that stands on the page of what follows it. */
export const withNext = (block: string): string =>
  block
    .replace(/^<(p|ol|ul)(?! class)/, '<$1 class="kwn"')
    .replace(/<tr><td(?! class)/g, '<tr><td class="kwn"')

/**
 * Sections with their clauses, numbered as text: "3." and "3.1." A section without clauses is only its heading: what
 * follows are details and signatures, and the last clause goes with them, so that no page holds these alone. A finished
 * block after the clauses, such as a table, stands as it is.
 */
export const sections = (...all: Section[]): string[] =>
  all.flatMap(([heading, ...clauses], at) => {
    const written = clauses.map((clause, number) =>
      clause.startsWith('<') ? clause : body(`${at + 1}.${number + 1}. ${clause}`),
    )
    const isBeforeDetails = all[at + 1]?.length === 1
    return [
      withNext(title(`${at + 1}. ${heading}`)),
      ...written.map((clause, number) =>
        isBeforeDetails && number === written.length - 1 ? withNext(clause) : clause,
      ),
    ]
  })
