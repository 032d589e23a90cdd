// Footnotes and endnotes, in the order in which the text refers to them.
import { attr, kids } from '../../../../office/xml'
import { part, TEXT_PREFIXES, v, xmlOf } from '../../markup'
import type { Source } from '../source/source'
import { type Draft, MAIN_PART, type NoteKind } from '../story'
import { writeStory } from '../text/flow'
import { runProperties } from '../text/looks'
import { run, textXml } from '../text/runs'

const KINDS = {
  fn: { name: 'footnote', styles: ['FootnoteText', 'FootnoteReference'] },
  en: { name: 'endnote', styles: ['EndnoteText', 'EndnoteReference'] },
} as const

/** Writes the notes of a kind that the text referred to; false when there are none. */
export function addNotes(
  draft: Draft,
  page: HTMLElement,
  kind: NoteKind,
  source: Source | undefined,
): boolean {
  const references = draft.notes[kind]
  if (references.length === 0) return false
  const { name, styles } = KINDS[kind]
  const [style, markStyle] = styles
  const file = `word/${name}s.xml`
  const bodies = new Map<string | undefined, HTMLElement>()
  for (const body of page.querySelectorAll<HTMLElement>(`.${kind}-body`))
    if (!bodies.has(body.dataset['fn'])) bodies.set(body.dataset['fn'], body)

  const number = run(runProperties({}, draft.sheet.id(markStyle)), `<w:${name}Ref/>`)
  const notes = references.map((id, index) => {
    const root = bodies.get(id)
    const blocks = root
      ? writeStory({ draft, part: file, root, style })
      : [`<w:p><w:pPr>${v('pStyle', draft.sheet.id(style))}</w:pPr></w:p>`]
    return `<w:${name} w:id="${index + 1}">${root?.dataset['mark'] ? blocks.join('') : withNumber(blocks, number)}</w:${name}>`
  })
  draft.file.add(
    file,
    part(
      `w:${name}s`,
      separators(name, source) + draft.words.whole(notes.join(''), draft.newId),
      TEXT_PREFIXES,
    ),
    `application/vnd.openxmlformats-officedocument.wordprocessingml.${name}s+xml`,
  )
  draft.file.relate(MAIN_PART, `${name}s`, file)
  return true
}

/** The number of a note stands at the beginning of its first paragraph, and keeps its distance by a space or its own tab. */
const withNumber = ([first = '', ...others]: readonly string[], number: string): string =>
  first.replace(/<\/w:pPr>(?=(<w:r>(?:<w:rPr>.*?<\/w:rPr>)?<w:tab\/>)?)/s, (end, tab?: string) =>
    tab ? end + number : end + number + run('', textXml(' ')),
  ) + others.join('')

/** The lines between text and notes: those of the source, or the usual ones. */
const separators = (name: string, source: Source | undefined): string =>
  ['separator', 'continuationSeparator']
    .map((type, index) => {
      const known = kids(source?.related(`${name}s`)).find(note => attr(note, 'w:type') === type)
      const own = kids(known).map(xmlOf).join('')
      const usual =
        '<w:p><w:pPr><w:spacing w:after="0" w:line="240" w:lineRule="auto"/></w:pPr>' +
        `<w:r><w:${type}/></w:r></w:p>`
      return `<w:${name} w:type="${type}" w:id="${index - 1}">${own.includes(' r:') ? usual : own || usual}</w:${name}>`
    })
    .join('')
