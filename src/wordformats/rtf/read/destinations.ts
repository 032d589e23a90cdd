// Groups that aren't plain text of the document: tables of fonts, colours and styles, pictures, fields, notes,
// text boxes. The first word of a group names what it is; what its end completes stands in the group as `end`.

import { symbolSign } from '../../../office/binary/code-pages'
import type { HeaderText } from '../../../richtext/model/page-settings'
import { _t } from '../../../shell/texts/translate'
import { linkOfField } from '../../hyperlink-field'
import { addNote } from '../../note-areas'
import { inlineHtml } from '../../paragraph-html'
import { beginBookmark, endBookmark } from './bookmarks'
import { COMMENT_FACTS, endComment } from './comments'
import { newOldList, useOldList } from './old-lists'
import { pictureHtml, startPicture } from './pictures'
import { type Destination, plainParagraph, type Reading, type Story, startStory } from './reading'
import { addMarkup, addText, endStory, pageLook } from './text'

const words = (text: string): string[] => text.split(' ')

const SKIPPED = new Set(
  words(
    'info rsidtbl xmlnstbl themedata colorschememapping datastore latentstyles ' +
      'pgdsctbl nonshppict object objdata fldtype filetbl protusertbl mmathPr wgrffmtfilter xe tc template docvar ' +
      'defchp defpap userprops company falt panose fname datafield picprop ud hyphen nsmpltxt nisuswindow pgdscno headeryb ' +
      'listname listpicture background do pnseclvl atnid blipuid passwordhash shprslt ' +
      'nonesttables ftnsep ftnsepc ftncn aftnsep aftnsepc aftncn',
  ),
)

/** What a document doesn't take over from the file, by the word that begins it. */
const LOSSES = new Map([
  ['object', 'joylashtirilgan obyektlar'],
  ['do', 'chizilgan shakllar'],
  ['background', 'sahifa foni'],
  ['xe', 'oʻzi yangilanadigan maydonlar'],
  ['tc', 'oʻzi yangilanadigan maydonlar'],
])
const UNKNOWN = 'dastur tanimaydigan qismlar'

/** Makes the group what its first word names; false when that names none and acts like any other word. */
export function openDestination(reading: Reading, name: string, starred: boolean): boolean {
  const { group } = reading
  const open = OPENINGS.get(name)
  if (open) {
    open(reading)
    return true
  }
  if (!starred && !SKIPPED.has(name)) return false
  const isKnown = SKIPPED.has(name) || group.to !== 'text'
  const loss = LOSSES.get(name) ?? (isKnown ? undefined : UNKNOWN)
  if (loss) reading.losses.add(_t(loss))
  group.to = 'skip'
  return true
}

const into =
  (to: Destination) =>
  ({ group }: Reading): void => {
    group.to = to
  }

const OPENINGS = new Map<string, (reading: Reading) => void>([
  ['fonttbl', into('fonts')],
  ['colortbl', into('colours')],
  ['stylesheet', into('styles')],
  ['revtbl', into('authors')],
  ['listtable', into('lists')],
  ['listoverridetable', into('lists')],
  ['generator', into('generator')],
  ['pict', openPicture],
  ['shppict', () => undefined],
  ['shpinst', openShape],
  ['sp', startProperty],
  ['sn', into('property')],
  ['shptxt', openTextBox],
  ['field', openField],
  ['fldinst', openInstruction],
  ['fldrslt', openResult],
  // Its words say whether a box is ticked.
  ['formfield', () => undefined],
  ['footnote', openNote],
  ['annotation', openComment],
  ...COMMENT_FACTS.map(([word, tell]): [string, (reading: Reading) => void] => [
    word,
    reading => readFact(reading, text => tell(reading.comments, text)),
  ]),
  ['header', openHeader('header')],
  ['headerr', openHeader('header')],
  ['headerl', openHeader('evenHeader')],
  ['headerf', openHeader('firstHeader')],
  ['footer', openHeader('footer')],
  ['footerr', openHeader('footer')],
  ['footerl', openHeader('evenFooter')],
  ['footerf', openHeader('firstFooter')],
  ['listtext', keepParagraph],
  ['pntext', keepParagraph],
  ['nesttableprops', keepRow],
  ['pn', openOldList],
  ['bkmkstart', reading => readFact(reading, name => beginBookmark(reading, name))],
  ['bkmkend', reading => readFact(reading, name => endBookmark(reading, name))],
  ['pntxtb', reading => readFact(reading, text => reading.oldList && (reading.oldList.before = text))],
  ['pntxta', reading => readFact(reading, text => reading.oldList && (reading.oldList.after = text))],
])

/**
 * The words in front of a number or bullet are not those of the paragraph that it belongs to. Levels without a
 * number have nothing but a tab here.
 */
function keepParagraph(reading: Reading): void {
  const { paragraph, group, story } = reading
  const before = story.pieces.length
  reading.paragraph = { ...paragraph }
  group.end = () => {
    reading.paragraph = paragraph
    const marker = story.pieces.splice(before)
    story.marker = marker.every(({ text }) => text !== undefined && !text.trim()) ? [] : marker
  }
}

function keepRow(reading: Reading): void {
  const { row, group } = reading
  group.end = () => {
    reading.row = row
  }
}

function openShape({ group, losses }: Reading): void {
  const shape = { left: 0, top: 0, right: 0, bottom: 0, wrap: 0, property: '', isRead: false }
  group.to = 'shape'
  group.shape = shape
  group.end = () => {
    if (!shape.isRead) losses.add(_t('chizilgan shakllar'))
  }
}

function startProperty({ group }: Reading): void {
  if (group.shape) group.shape.property = ''
}

/** The picture of a shape, and not one that only fills it. */
const PICTURE = 'pib'

function openPicture(reading: Reading): void {
  const { group } = reading
  const picture = startPicture()
  reading.picture = picture
  const isShown = group.to === 'text' || (group.to === 'shape' && group.shape?.property.trim() === PICTURE)
  if (isShown && group.shape) group.shape.isRead = true
  group.to = 'picture'
  group.end = () => {
    reading.picture = undefined
    if (!isShown) return
    const html = pictureHtml(reading.bytes, picture, group.shape)
    if (html) addMarkup(reading, html)
    else if (picture.type !== 'png' && picture.type !== 'jpeg') reading.losses.add(_t('EMF va WMF rasmlari'))
  }
}

function openField(reading: Reading): void {
  const { group } = reading
  const field: NonNullable<typeof group.field> = { instruction: '' }
  group.field = field
  // Some programs leave the result to whoever shows it.
  group.end = () => {
    if (!field.hasResult) addPageField(reading, field.instruction)
  }
}

/** In headers and footers each page has its own number. */
function addPageField(reading: Reading, instruction: string): boolean {
  const [, kind] = instruction.match(/^\s*(PAGE|NUMPAGES)\b/i) ?? []
  if (!kind || reading.story.kind !== 'header') return false
  addMarkup(reading, `<span class="fld" data-f="${kind.toUpperCase()}">1</span>`)
  return true
}

/** Their text stays as it is. */
const LIVE =
  /^\s*(REF|PAGEREF|NOTEREF|STYLEREF|SEQ|TOC|INDEX|DATE|TIME|SAVEDATE|PRINTDATE|IF|MERGEFIELD|ASK|FILLIN|EQ|=)(?!\w)/i

function openInstruction(reading: Reading): void {
  const { group } = reading
  const { field, to } = group
  group.to = 'instruction'
  group.end = () => {
    if (!field || to !== 'text') return
    field.link = linkOfField(field.instruction)?.href
    if (LIVE.test(field.instruction)) reading.losses.add(_t('oʻzi yangilanadigan maydonlar'))
    const [, code, font] = field.instruction.match(/^\s*SYMBOL\s+(\d+)(?:.*\\f\s*"([^"]*)")?/i) ?? []
    if (code) addText(reading, symbolSign(font ?? 'Symbol', Number(code)))
    if (/^\s*FORMCHECKBOX\b/i.test(field.instruction)) addText(reading, field.isTicked ? '☒' : '☐')
  }
}

function openResult(reading: Reading): void {
  const { group } = reading
  // What a field inside the code of another one gives belongs to that code.
  if (group.to === 'instruction') return
  if (group.field) group.field.hasResult = true
  if (addPageField(reading, group.field?.instruction ?? '')) group.to = 'skip'
  // The code told the sign already.
  if (/^\s*SYMBOL\b/i.test(group.field?.instruction ?? '')) group.to = 'skip'
  group.link = group.field?.link ?? group.link
}

/** Reads what the group holds as a story of its own; `end` gets it when the one around is in force again. */
function readApart(reading: Reading, inner: Story, end: (inner: Story, html: string) => void): void {
  const { story, paragraph, row, group } = reading
  Object.assign(reading, { story: inner, paragraph: plainParagraph() })
  Object.assign(group, { to: 'text', link: undefined, field: undefined, shape: undefined })
  group.end = () => {
    const html = endStory(reading)
    Object.assign(reading, { story, paragraph, row })
    end(inner, html)
  }
}

/** Boxes in boxes, and whatever stands in a note, go on in the text around them. */
function openTextBox(reading: Reading): void {
  if (reading.group.shape) reading.group.shape.isRead = true
  const { boxes, kind } = reading.story
  if (kind !== 'body') {
    reading.group.to = 'text'
    return
  }
  readApart(reading, startStory('box'), (_, html) => {
    if (!/<img|>[^<\s]/.test(html)) return
    boxes.push(`<div class="txbx">${html}</div>`)
    // It goes back as text between the paragraphs.
    reading.losses.add(_t('matn qutilarining joyi'))
  })
}

function openHeader(place: HeaderText): (reading: Reading) => void {
  return reading => {
    readApart(reading, startStory('header'), (_, html) => {
      const { headers, losses } = reading
      // All pages of the document have those of the last section.
      if (headers[place] && headers[place] !== html) losses.add(_t('kolontitullar'))
      if (place.startsWith('even')) headers[place] ??= ''
      if (/<img|class="fld"|>[^<\s]/.test(html)) headers[place] = html
    })
  }
}

function readFact({ group }: Reading, tell: (text: string) => unknown): void {
  const fact = { text: '' }
  Object.assign(group, { to: 'fact', fact })
  group.end = () => tell(fact.text.trim())
}

function openOldList(reading: Reading): void {
  reading.oldList = newOldList()
  reading.group.to = 'oldList'
  reading.group.end = () => {
    useOldList(reading)
    reading.oldList = undefined
  }
}

function openComment(reading: Reading): void {
  const inner = { ...startStory('note'), gap: '\n' }
  readApart(reading, inner, ({ pieces }) => {
    const last = reading.story.pieces.at(-1)
    const isPlaced = endComment(reading.comments, pieces.map(({ text = '' }) => text).join(''), id => {
      if (last) last.comments = [...(last.comments ?? []), id]
      return last !== undefined
    })
    if (!isPlaced) reading.losses.add(_t('sharhlar'))
  })
}

function openNote(reading: Reading): void {
  if (reading.story.kind === 'note') return
  readApart(reading, startStory('note'), ({ pieces, isEndnote }) => {
    const text = inlineHtml(pieces, { ...pageLook(reading), sz: pieces[0]?.look.sz }).trim()
    addMarkup(
      reading,
      addNote(reading.notes, { kind: isEndnote ? 'en' : 'fn', html: `<p>${text || '<br>'}</p>` }),
    )
  })
}
