// Where blocks are written: the paragraphs and tables of a story so far, and the list item that they belong to.
import type { Control } from '../source/marks'
import type { Story } from '../story'
import type { ListItem } from './lists'

export interface Flow {
  readonly story: Story
  readonly out: string[]
  /** The controls around each of them, by its place. */
  readonly around: (readonly Control[] | undefined)[]
  readonly item?: ListItem
  /** The last paragraph with text boxes before its text, up to that text. */
  boxesBefore?: string
}

/** An empty line, such as must stand at the end of a cell. */
export const EMPTY = '<w:p><w:pPr><w:spacing w:before="0" w:after="0"/></w:pPr></w:p>'

/** Tables that follow each other directly would become one: this parts them, and nobody sees it. */
export const BETWEEN_TABLES =
  '<w:p><w:pPr><w:spacing w:before="0" w:after="0" w:line="20" w:lineRule="exact"/><w:rPr><w:vanish/></w:rPr></w:pPr></w:p>'

/** Stands before pictures that wait for the paragraph to which they belong. */
export const HELD = '<!--pictures-->'

export const endsWithTable = ({ out }: Flow): boolean => out.at(-1)?.endsWith('</w:tbl>') ?? false

/** The content of a cell, a note or a whole part: at least one paragraph, and a table never comes last. */
export function writeStory(story: Story): string[] {
  const flow: Flow = { story, out: [], around: [] }
  story.draft.walk(flow, story.root)
  if (flow.out.length === 0 || endsWithTable(flow)) flow.out.push(EMPTY)
  // Without one they get a paragraph of their own.
  for (const [index, xml] of flow.out.entries())
    if (xml.startsWith(HELD)) flow.out[index] = `<w:p>${xml.slice(HELD.length)}</w:p>`
  return flow.around.length > 0 ? inControls(flow.out, flow.around) : flow.out
}

/** Puts controls around neighbours that stand in the same ones. */
export function inControls(
  items: readonly string[],
  around: readonly (readonly Control[] | undefined)[],
  depth = 0,
): string[] {
  const written: string[] = []
  for (let from = 0, to = 0; from < items.length; from = to) {
    const control = around[from]?.[depth]
    while (to < items.length && around[to]?.[depth] === control) to++
    const row = items.slice(from, to)
    if (control) written.push(control.wrap(inControls(row, around.slice(from, to), depth + 1).join('')))
    else written.push(...row)
  }
  return written
}

/** What was written of an element stands in its controls, unless something inside says another word. */
export function standIn({ story, out, around }: Flow, element: HTMLElement, from: number): void {
  if (!element.dataset['in']) return
  const controls = story.draft.marks.controlsOf(element)
  for (let at = from; at < out.length; at++) around[at] ??= controls
}
