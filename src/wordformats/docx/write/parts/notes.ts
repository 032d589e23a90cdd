// Footnotes and endnotes, in the order in which the text refers to them.
import { part, TEXT_PREFIXES, v } from '../../markup'
import { type Draft, MAIN_PART, type NoteKind } from '../story'
import { writeStory } from '../text/flow'
import { runProperties } from '../text/looks'
import { run, textXml } from '../text/runs'

const KINDS = {
  fn: { name: 'footnote', styles: ['FootnoteText', 'FootnoteReference'] },
  en: { name: 'endnote', styles: ['EndnoteText', 'EndnoteReference'] },
} as const

/** Writes the notes of a kind that the text referred to; false when there are none. */
export function addNotes(draft: Draft, page: HTMLElement, kind: NoteKind): boolean {
  const references = draft.notes[kind]
  if (references.length === 0) return false
  const { name, styles } = KINDS[kind]
  const [style, markStyle] = styles
  const file = `word/${name}s.xml`
  const bodies = new Map<string | undefined, HTMLElement>()
  for (const body of page.querySelectorAll<HTMLElement>(`.${kind}-body`))
    if (!bodies.has(body.dataset['fn'])) bodies.set(body.dataset['fn'], body)

  const mark = run(runProperties({}, draft.sheet.id(markStyle)), `<w:${name}Ref/>`) + run('', textXml(' '))
  const notes = references.map((id, index) => {
    const root = bodies.get(id)
    const blocks = root
      ? writeStory({ draft, part: file, root, style })
      : [`<w:p><w:pPr>${v('pStyle', draft.sheet.id(style))}</w:pPr></w:p>`]
    return `<w:${name} w:id="${index + 1}">${withMark(blocks, mark)}</w:${name}>`
  })
  draft.file.add(
    file,
    part(`w:${name}s`, separators(name) + notes.join(''), TEXT_PREFIXES),
    `application/vnd.openxmlformats-officedocument.wordprocessingml.${name}s+xml`,
  )
  draft.file.relate(MAIN_PART, `${name}s`, file)
  return true
}

/** The number of a note stands at the beginning of its first paragraph. */
const withMark = ([first = '', ...others]: readonly string[], mark: string): string =>
  first.replace('</w:pPr>', `</w:pPr>${mark}`) + others.join('')

/** The lines between text and notes. */
const separators = (name: string): string =>
  ['separator', 'continuationSeparator']
    .map(
      (type, index) =>
        `<w:${name} w:type="${type}" w:id="${index - 1}"><w:p><w:pPr>` +
        `<w:spacing w:after="0" w:line="240" w:lineRule="auto"/></w:pPr><w:r><w:${type}/></w:r></w:p></w:${name}>`,
    )
    .join('')
