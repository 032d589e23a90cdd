// Reads the binary documents of Word (.doc, .dot). What they hold has the same parts and properties as a Word file
// of today, under numbers instead of names: it is written as one, and the reader of those does the rest.
import { openCompoundFile } from '../../office/binary/compound-file'
import { draftPackage } from '../../office/package/package-draft'
import { xmlText } from '../../office/xml-text'
import { _t } from '../../shell/texts/translate'
import { type Prefix, part as partXml } from '../docx/markup'
import { readPackage } from '../docx/read/read-docx'
import { CORE_PROPERTIES, corePropertiesXml } from '../docx/write/parts/document-properties'
import type { ImportResult } from '../import-result'
import { wordDate } from '../word-date'
import { blocksXml } from './blocks'
import { bodyPart, type Draft, type Part } from './draft'
import type { CharacterContext } from './looks/characters'
import { readSummary, settingsXml } from './looks/document'
import { numberingXml } from './looks/numbering'
import { headerTexts, readSections } from './looks/sections'
import { readFonts, readStyles } from './looks/styles'
import { readShapes, type Shapes } from './shapes'
import { openWordFile, type PartName, positionsAt, type WordFile } from './stored/header'
import { hasHoles } from './stored/holes'
import { characterRanges, paragraphRanges } from './stored/pages'
import { readText } from './stored/text'
import { readOldText } from './word-95'

/**
 * Turns the bytes of a binary Word file into an import result, with flags for damage and a list of
 * what was lost. Older files go straight to a reader of their own; the others are written part by
 * part into a draft package, which the reader of today's files then opens. One draft is shared by
 * all writers of text, and they leave in it what others need: references for notes and comments,
 * section properties, losses, missing data. Notes, comments and headers therefore come before the
 * main text, and whether anything is damaged is asked last.
 */
const PREFIXES: readonly Prefix[] = ['w', 'r', 'wp', 'a', 'pic', 'mc', 'wps']

/** Fails for protected files and for what isn't a Word file. */
export function readDoc(data: Uint8Array | ArrayBuffer): ImportResult {
  const bytes = data instanceof Uint8Array ? data : new Uint8Array(data)
  const { file, old } = openWordFile(bytes)
  const result = old ? readOldText(file) : readParts(file)
  // Damage can show in three places: in the result, in the container, or as holes under the text.
  // The last is not asked of old files.
  const isWhole =
    !result.damaged && !openCompoundFile(bytes)?.isDamaged() && (old || !hasHoles(file, readText(file).text))
  // From here on the file is known to be damaged, and it is given back only if something can be
  // seen in it. Tags other than images and hard spaces are taken out first: `<p>&nbsp;</p>` leaves
  // nothing and fails, while a lone image is enough to pass.
  if (isWhole) return result
  // A page without a word looks as if the document were empty.
  if (!/[^\s<>]|<img/.test(result.html.replace(/<(?!img)[^>]*>|&nbsp;/g, ''))) throw new Error('WordDocument')
  return { ...result, damaged: true }
}

function readParts(file: WordFile): ImportResult {
  // The set is handed down and filled while the parts are written, so it may be spread into a list
  // only after that. Being a set, it names a kind of loss once, however many pictures or sections
  // suffer it.
  const losses = new Set(file.hasMacros ? [_t('makroslar')] : [])
  const { out, shapes, missing } = writeParts(file, losses)
  // Both answers are final only after the text is written: pictures in the line are checked when a
  // run asks for them, and form fields note missing settings in the same way.
  const damaged = !shapes.areWhole() || missing.size > 0
  return {
    ...readPackage(out.open()),
    asDocx: out.write,
    losses: [...losses],
    ...(damaged && { damaged }),
  }
}

function writeParts(file: WordFile, losses: Set<string>) {
  const out = draftPackage()
  const fonts = readFonts(file)
  const styles = readStyles(file, fonts)
  const contexts = new Map<number, CharacterContext>()
  // Runs take these marks from the front of the row and stop at the first that lies further on, so
  // the row must be in order of place. Sorting keeps the order of equals, so the start of an empty
  // bookmark stays before its end.
  const bookmarks = [...readBookmarks(file), ...commentRanges(file)].sort((one, other) => one.at - other.at)
  // The draft and the shapes need each other: runs ask the draft for shapes, and text boxes are
  // written with the draft. So the variable comes first and is filled below; until then the draft
  // answers with empty markup.
  let shapes: Shapes | undefined
  const draft: Draft = {
    file,
    text: readText(file),
    characters: characterRanges(file),
    paragraphs: paragraphRanges(file),
    fonts,
    styles,
    authors: namesAt(file, 'authors'),
    out,
    references: new Map(),
    sections: new Map(),
    bookmarks,
    missing: new Set(),
    losses,
    known: { runs: new Map(), paragraphs: new Map() },
    shapeAt: (part, place) => shapes?.floating(part, place) ?? '',
    pictureAt: (part, offset) => shapes?.inLine(part, offset) ?? '',
    contextOf(style) {
      let context = contexts.get(style)
      if (!context)
        contexts.set(
          style,
          (context = { fonts: fonts.names, inStyle: (name, over) => styles.isOn(name, style, over) }),
        )
      return context
    },
  }
  shapes = readShapes(file, draft, (part, from, to) => blocksXml(draft, part, from, to))

  const add = (name: string, element: string, content: string) => {
    out.add(`word/${name}.xml`, partXml(element, content, PREFIXES))
  }
  // Parts that the main one refers to as a whole. Headers use `add` alone, for they need the id of
  // their relation in the section's reference.
  const common = (name: string, element: string, content: string) => {
    out.relate(bodyPart.name, name, `word/${name}.xml`)
    add(name, element, content)
  }
  out.relate('', 'officeDocument', bodyPart.name)
  common('styles', 'w:styles', styles.xml)
  common('numbering', 'w:numbering', numberingXml(file, draft.contextOf(0)))
  const { ground } = shapes
  // Without a colour this stays an empty string, not `false`, so it can be joined to the settings
  // below.
  const isGroundShown = ground && '<w:displayBackgroundShape/>'
  common('settings', 'w:settings', isGroundShown + settingsXml(file))
  const core = 'docProps/core.xml'
  out.relate('', CORE_PROPERTIES, core)
  out.add(core, corePropertiesXml(readSummary(file.summary), ''))
  // This must come before the body: writing the notes fills `references`, where the runs of the
  // body look up what to put at a mark.
  for (const kind of ['footnote', 'endnote'] as const) {
    const notes = notesXml(draft, kind)
    if (notes) common(`${kind}s`, `w:${kind}s`, notes)
  }
  const comments = commentsXml(draft)
  if (comments) common('comments', 'w:comments', comments)

  // Also before the body, so that the draft already holds the properties of the sections when the
  // main text is written. What it returns belongs at the very end of the body.
  const last = addSections(draft, add)
  const body = blocksXml(draft, bodyPart, ...file.parts.main)
  out.add(
    bodyPart.name,
    partXml(
      'w:document',
      `${ground && `<w:background w:color="${ground}"/>`}<w:body>${body}${last}</w:body>`,
      PREFIXES,
    ),
  )
  return { out, shapes, missing: draft.missing }
}

/** The headers of all sections become parts. Gives the properties of the last section. */
function addSections(
  { file, out, sections, ...draft }: Draft,
  add: (name: string, element: string, content: string) => void,
): string {
  // Counts headers and footers together through all sections, so no two parts share a name:
  // header1, footer2, header3.
  let headers = 0
  let last = ''
  let held: readonly (readonly [place: string, reference: string])[] = []
  const all = readSections(file)
  for (const [index, section] of all.entries()) {
    const own = headerTexts(file, index).map(({ kind, type, from, to }) => {
      const name = `${kind}${++headers}`
      const part: Part = { name: `word/${name}.xml`, depth: 0 }
      // The draft is put together again from the same maps and sets, so losses and missing data
      // found in a header still reach the caller.
      add(
        name,
        kind === 'header' ? 'w:hdr' : 'w:ftr',
        blocksXml({ file, out, sections, ...draft }, part, from, to),
      )
      const reference = `<w:${kind}Reference w:type="${type}" r:id="${out.relate(bodyPart.name, kind, part.name)}"/>`
      return [`${kind} ${type}`, reference] as const
    })
    // Keys are such as "header default": a section's own reference replaces the one held over from
    // an empty section, and the other held ones stay.
    const references = new Map([...held, ...own])
    if (section.isPartial) draft.losses.add(_t('boʻlimlarning sahifa sozlamalari'))
    const isLast = index === all.length - 1
    // Some programs begin with a section without any text: its headers go on in the next one.
    const isEmpty = !isLast && section.end === (all[index - 1]?.end ?? 0)
    // If the first section ends at 0 with header1 and the next ends at 50 with footer2, the second
    // gets both. Several empty sections in a row add up; one with text clears what is held.
    held = isEmpty ? [...references] : []
    if (isEmpty) continue
    last = `<w:sectPr>${[...references.values()].join('')}${section.xml}</w:sectPr>`
    // The mark at its end holds what a section is; the last one has no mark of its own.
    if (!isLast) sections.set(section.end - 1, last)
  }
  // The last section never counts as empty, so this is its markup, or nothing if the file lists no
  // sections.
  return last
}

/** Notes by their marks in the text, which become references. */
function notesXml(draft: Draft, kind: 'footnote' | 'endnote'): string {
  return textsXml(draft, `${kind}Marks`, `${kind}s`, 2, (id, _record, text) => {
    return {
      reference: `<w:${kind}Reference w:id="${id}"/>`,
      xml: `<w:${kind} w:id="${id}">${text}</w:${kind}>`,
    }
  })
}

/** The lengths of records: of a comment, of its tag and of its time. */
const [COMMENT, TAG, TIME] = [30, 12, 18]

function commentsXml(draft: Draft): string {
  const { file } = draft
  const times = file.place('commentTimes')
  const authors = namesAt(file, 'commentAuthors')
  return textsXml(draft, 'commentMarks', 'comments', COMMENT, (id, record, text) => {
    const author = xmlText(authors[file.tables.u16(record + 20)] ?? '')
    // The whole record must lie in the table: comment 2 needs 36 bytes and reads its time from
    // byte 18. A shorter table leaves the date out.
    const date = id * TIME <= times.length && wordDate(file.tables.u32(times.at + (id - 1) * TIME))
    return {
      reference: `<w:commentReference w:id="${id}"/>`,
      xml: `<w:comment w:id="${id}" w:author="${author}"${date ? ` w:date="${date}"` : ''}>${text}</w:comment>`,
    }
  })
}

/**
 * Walks two tables side by side: one gives the place of each mark in the text and its record, the
 * other where each text begins. What `write` returns is split: the reference waits in the draft
 * for the body, the markup goes into the part.
 */
function textsXml(
  draft: Draft,
  marks: 'footnoteMarks' | 'endnoteMarks' | 'commentMarks',
  name: PartName & ('footnotes' | 'endnotes' | 'comments'),
  recordSize: number,
  write: (id: number, record: number, text: string) => { reference: string; xml: string },
): string {
  const { file, references } = draft
  const { tables } = file
  const places = positionsAt(tables, file.place(marks), recordSize)
  const texts = file.place(name)
  const [start, end] = file.parts[name]
  const part: Part = { name: `word/${name}.xml`, depth: 0 }
  let xml = ''
  for (let index = 0; index < places.count; index++) {
    // Places count from the start of this kind of text, and a text ends where the next begins.
    // With a start of 500 and a row of 0, 12, 30, the second text runs from 512 to 530.
    const from = start + tables.u32(texts.at + index * 4)
    const to = Math.min(end, start + tables.u32(texts.at + (index + 1) * 4))
    // An empty text gets neither a reference nor markup, but its number is used up, so ids still
    // follow the order of the marks.
    if (to <= from) continue
    // The last mark belongs to the row of texts.
    const text = blocksXml(draft, part, from, draft.text.text[to - 1] === '\r' ? to - 1 : to)
    const written = write(index + 1, places.record(index), text || '<w:p/>')
    references.set(places.position(index), written.reference)
    xml += written.xml
  }
  return xml
}

/** A row of names, each with its length. */
function namesAt({ tables, place }: WordFile, name: 'authors' | 'commentAuthors'): string[] {
  const { at: start, length } = place(name)
  const end = Math.min(tables.length, start + length)
  // A place in this list is the number by which changes and comments name their author. Five
  // letters take 2 + 10 bytes; at most 255 letters are read, but the step goes by the full count,
  // so the next name is still found.
  const names: string[] = []
  // The names of those who changed the text have a head.
  for (let at = tables.u16(start) === 0xffff ? start + 6 : start; at + 2 <= end; at += 2 + tables.u16(at) * 2)
    names.push(tables.text(at + 2, Math.min(tables.u16(at), 255)))
  return names
}

function readBookmarks({ tables, place }: WordFile): { at: number; xml: string }[] {
  const names = place('bookmarkNames')
  const starts = positionsAt(tables, place('bookmarks'), 4)
  const ends = positionsAt(tables, place('bookmarkEnds'), 0)
  const end = Math.min(tables.length, names.at + names.length)
  const extra = tables.u16(names.at + 4)
  const found: { at: number; xml: string }[] = []
  let at = names.at + 6
  for (let index = 0; index < starts.count && at < end; index++) {
    const letters = tables.u16(at)
    const name = tables.text(at + 2, Math.min(letters, 255))
    // Moves on before anything is skipped, so that names and starts stay in step. Four letters
    // with no extra bytes take 10.
    at += 2 + letters * 2 + extra
    // Ends have a row of their own, in another order: the record of a start holds the index of its
    // end.
    const [from, to] = [starts.position(index), ends.position(tables.u16(starts.record(index)))]
    if (!name || to < from) continue
    found.push({ at: from, xml: `<w:bookmarkStart w:id="${index}" w:name="${xmlText(name)}"/>` })
    found.push({ at: to, xml: `<w:bookmarkEnd w:id="${index}"/>` })
  }
  return found
}

/** What comments are about: places that their records name by a tag. */
function commentRanges({ tables, place }: WordFile): { at: number; xml: string }[] {
  const tags = place('commentTags')
  const starts = positionsAt(tables, place('commentStarts'), 4)
  const ends = positionsAt(tables, place('commentEnds'), 0)
  const comments = positionsAt(tables, place('commentMarks'), COMMENT)
  if (tags.length === 0) return []
  // From the number in a tag to its index among the starts. After a head of 6 bytes, tag 2 begins
  // at 30 and its number lies at 34.
  const numbers = new Map(
    Array.from({ length: starts.count }, (_, index) => [tables.u32(tags.at + 6 + index * TAG + 4), index]),
  )
  // The id is the index plus one, as `textsXml` counts, so that range, reference and comment
  // agree. A comment whose tag isn't found gets no range.
  return Array.from({ length: comments.count }, (_, comment) => {
    const index = numbers.get(tables.u32(comments.record(comment) + 26))
    if (index === undefined) return []
    const [from, to] = [starts.position(index), ends.position(tables.u16(starts.record(index)))]
    const mark = (side: string) => `<w:commentRange${side} w:id="${comment + 1}"/>`
    return from < to
      ? [
          { at: from, xml: mark('Start') },
          { at: to, xml: mark('End') },
        ]
      : []
  }).flat()
}
