// What stands in a line: runs of letters that look alike, and links, fields, notes, pictures and marks between them.

import type { Properties } from '../../office/open-document/styles'
import { attr, count, deep, kid, kids } from '../../office/open-document/xml'
import { isElement, isText, type XmlElement } from '../../office/plain-tree'
import { xmlText } from '../../office/xml-text'
import { _t } from '../../shell/texts/translate'
import type { Revision } from '../paragraph-html'
import { passMark } from './changes'
import { endComment, readComment } from './comments'
import { controlXml, markedControl } from './controls'
import { isEquation } from './equations'
import { codeOf } from './fields'
import { DRAWN, frameXml } from './frames'
import { lettersOver } from './looks/letters'
import { beside, element as said } from './looks/rules'
import { withoutPart } from './looks/styles'
import type { Odt, Spot } from './odt'

/**
 * Turns what stands in a paragraph into the XML of a Word line. inlineXml makes one Line,
 * addInline walks the nodes, and addElement picks a handler for each element, which often comes
 * back to addInline for nested content. Letters gather in an open run that grows while look and
 * revision stay the same, and flush moves it to the finished text. Whatever goes straight into
 * that text must therefore flush first, or it would land before letters that precede it. Whether a
 * space came last is also kept on the Line, so it holds across the borders of elements.
 */
interface Line {
  readonly odt: Odt
  readonly spot: Spot
  /** The look that the style of the paragraph gives to its letters. */
  readonly under: Properties
  /**
   * Finished output only: the open run isn't in it until flush.
   */
  xml: string
  /** Runs of one look are one. */
  run?: { readonly properties: string; readonly revision: Revision | undefined; content: string } | undefined
  /** A space behind another one isn't shown, nor one at the beginning. */
  isBehindSpace: boolean
}

/** How letters look, and the style that a user sees on them. */
interface Look {
  readonly letters: Properties
  /**
   * Kept apart from the letters because a nested style without a common one changes the letters
   * but leaves this name as it is.
   */
  readonly style?: string | undefined
}

/** More can't be seen in a line, and counts of damaged files are any number. */
const MOST_SPACES = 256

/**
 * Each call has a Line of its own, so addRuby can call it in the middle of another line without
 * disturbing the run that is open there.
 */
export function inlineXml(
  odt: Odt,
  spot: Spot,
  paragraph: XmlElement,
  letters: Properties,
  under: Properties,
): string {
  const line: Line = { odt, spot, under, xml: '', isBehindSpace: true }
  addInline(line, paragraph, { letters })
  flush(line)
  return line.xml
}

/** All that one space stands for but a space itself: long texts have thousands of those. */
const BLANKS = /[ \t\r\n]{2,}|[\t\r\n]/g

/**
 * Nested elements share the Line, so in "one " followed by a span with " two" the second space is
 * dropped and "one two" remains.
 */
function addInline(line: Line, parent: XmlElement, look: Look): void {
  for (const node of parent.childNodes)
    if (isElement(node)) addElement(line, node, look)
    else if (isText(node)) {
      let text = (node.nodeValue ?? '').replace(BLANKS, ' ')
      // The text around what was deleted goes on as if nothing were there.
      if (line.odt.changes.now?.kind !== 'del') {
        if (line.isBehindSpace) text = text.replace(/^ /, '')
        // Text that has become empty leaves the flag alone: what came before it still decides
        // about the next space.
        if (text) line.isBehindSpace = text.endsWith(' ')
      }
      addText(line, look, text)
    }
}

const addText = (line: Line, look: Look, text: string): void => {
  if (text) addRun(line, look, `<w:t xml:space="preserve">${xmlText(text)}</w:t>`)
}

/** A sign that is no text; a space behind it is shown. */
function addSign(line: Line, look: Look, content: string): void {
  line.isBehindSpace = false
  addRun(line, look, content)
}

function addRun(line: Line, look: Look, content: string): void {
  const properties = runProperties(line, look)
  const revision = line.odt.changes.now
  // Looks are compared as text, but revisions as objects: two equal revisions in separate objects
  // still give two runs.
  if (line.run?.properties === properties && line.run.revision === revision) line.run.content += content
  else {
    flush(line)
    line.run = { properties, revision, content }
  }
}

/** Where a style makes letters bold in a paragraph that does so too, Word turns it off again. */
const TURNED = ['font-weight', 'font-style', 'text-transform', 'font-variant'] as const

function runProperties({ odt, under }: Line, { letters, style }: Look): string {
  const { looks, styles } = odt
  const id = looks.idOf('text', style)
  if (id === undefined) return beside(looks.rules, letters, under)
  const own = withoutPart(styles.resolve('text', 'text', styles.commonStyle('text', style)))
  // If paragraph and style both set font-weight, the base gets an empty value for it, so bold
  // letters differ from their base instead of seeming to be covered by it. These empty values must
  // be spread last to win over the style's own.
  const turned = TURNED.filter(name => own[name] !== undefined && under[name] !== undefined)
  const base = { ...under, ...own, ...Object.fromEntries(turned.map(name => [name, ''])) }
  return said('rStyle', id) + beside(looks.rules, letters, base)
}

/** What is deleted is called otherwise. */
const asDeleted = (runs: string): string =>
  runs.replace(/<(\/?)w:t(?=[ >])/g, '<$1w:delText').replace(/<(\/?)w:instrText/g, '<$1w:delInstrText')

/**
 * Each tag takes a new id, even for the same revision. What is given as end stands right before
 * the closing bracket, so a slash there makes an empty element.
 */
export function revisionTag(odt: Odt, { kind, author = '', date }: Revision, end = ''): string {
  const time = date ? ` w:date="${xmlText(date)}"` : ''
  return `<w:${kind} w:id="${odt.newId()}" w:author="${xmlText(author)}"${time}${end}>`
}

/**
 * Wraps from the inside out: the run's own revision lies closest to it, the one it stands within
 * goes around that. A deletion within an insertion thus gives w:del inside w:ins. Renaming twice
 * does no harm, as w:delText no longer matches.
 */
function changed(odt: Odt, revision: Revision | undefined, run: string): string {
  if (!revision) return run
  const content = revision.kind === 'del' ? asDeleted(run) : run
  return changed(odt, revision.within, `${revisionTag(odt, revision)}${content}</w:${revision.kind}>`)
}

function flush(line: Line): void {
  const { run, odt } = line
  if (!run) return
  const properties = run.properties && `<w:rPr>${run.properties}</w:rPr>`
  line.xml += changed(odt, run.revision, `<w:r>${properties}${run.content}</w:r>`)
  line.run = undefined
}

/** Something between the runs. */
function add(line: Line, xml: string): void {
  // Empty XML leaves the run open, so letters on both sides of a mark that yields nothing still
  // join in one run.
  if (!xml) return
  flush(line)
  line.xml += xml
}

function around(line: Line, begin: string, end: string, addContent: () => void): void {
  add(line, begin)
  addContent()
  // Without this the last letters of the content would land behind the closing tag.
  flush(line)
  line.xml += end
}

type AddElement = (line: Line, node: XmlElement, look: Look) => void

const nothing: AddElement = () => {}

const named =
  (kind: 'bookmark' | 'reference-mark', side: 'begin' | 'end' | 'both'): AddElement =>
  (line, node) => {
    const { references } = line.odt
    const name = attr(node, 'name')
    if (side !== 'end') add(line, references.begin(kind, name))
    if (side !== 'begin') add(line, references.end(kind, name))
  }

/**
 * Writes nothing and leaves the run open; the next addRun compares the current revision with that
 * of the run and begins a new one if they differ.
 */
const passChange: AddElement = ({ odt }, node) => passMark(odt.changes, node)

const addFrame: AddElement = (line, node, look) => {
  const xml = frameXml(line.odt, line.spot, node)
  // An equation stands between runs, any other drawing inside one.
  if (isEquation(xml)) add(line, xml)
  else if (xml) addSign(line, look, xml)
}

/**
 * Keys are local names without prefix, and a later entry replaces an earlier one of the same name.
 * The map is built on loading, so the handlers that are constants must stand above it; function
 * declarations may follow.
 */
const ELEMENTS = new Map<string, AddElement>([
  ['span', addSpan],
  ['a', addLink],
  [
    's',
    (line, node, look) => {
      // These spaces go past the folding in addInline, so all of them stay, and a plain space
      // behind them is shown too.
      line.isBehindSpace = false
      addText(line, look, ' '.repeat(count(node, 'c', MOST_SPACES)))
    },
  ],
  ['tab', (line, _, look) => addSign(line, look, '<w:tab/>')],
  [
    'line-break',
    (line, _, look) => {
      addSign(line, look, '<w:br/>')
      // Must follow addSign, which clears the flag: a space at the beginning of the new line isn't
      // shown.
      line.isBehindSpace = true
    },
  ],
  ['note', addNote],
  ['annotation', (line, node) => add(line, readComment(line.odt.comments, node, endsBehind(node)))],
  ['annotation-end', (line, node) => add(line, endComment(line.odt.comments, node))],
  ['change-start', passChange],
  ['change-end', passChange],
  ['bookmark', named('bookmark', 'both')],
  ['bookmark-start', named('bookmark', 'begin')],
  ['bookmark-end', named('bookmark', 'end')],
  ['reference-mark', named('reference-mark', 'both')],
  ['reference-mark-start', named('reference-mark', 'begin')],
  ['reference-mark-end', named('reference-mark', 'end')],
  ['fieldmark', (line, node, look) => addSign(line, look, markedControl(node))],
  ['control', (line, node, look) => add(line, controlXml(line.odt, node, runProperties(line, look)))],
  ['ruby', addRuby],
  // Only programs ask for what it says.
  ['meta', addInline],
  ...DRAWN.map((name): [string, AddElement] => [name, addFrame]),
  ...['soft-page-break', 'event-listeners', 'glue-point', 'fieldmark-end', 'tracked-changes', 'number'].map(
    (name): [string, AddElement] => [name, nothing],
  ),
])

function addElement(line: Line, node: XmlElement, look: Look): void {
  // What a drawing says of itself
  if (node.prefix === 'svg') return
  const known = ELEMENTS.get(node.localName)
  // Asked before the map is used, so an element with a field code becomes a field even if it has a
  // handler.
  const code = codeOf(line.odt, node)
  if (code) addField(line, node, look, code)
  else if (known) known(line, node, look)
  // Text in other shapes stands in paragraphs of its own.
  else if (kid(node, 'p')) addFrame(line, node, look)
  else {
    // A fixed field loses nothing by becoming plain text, so it isn't reported.
    if (attr(node, 'fixed') !== 'true') line.odt.losses.add(nameOfUnknown(node))
    addInline(line, node, look)
  }
}

/** Fields for which Word has no code stay as the text that they show. */
const nameOfUnknown = ({ prefix, textContent }: XmlElement): string =>
  prefix === 'text' && textContent ? _t('oʻzi yangilanadigan maydonlar') : _t('dastur tanimaydigan qismlar')

/**
 * For a sequence, the bookmark of its value encloses just the field, and that of the caption's
 * text begins behind it, so the number isn't part of that text. An empty chapter field is filled
 * from the first heading of its level.
 */
function addField(line: Line, node: XmlElement, look: Look, code: string): void {
  const { references } = line.odt
  const id = attr(node, 'ref-name')
  const isNumber = node.localName === 'sequence'
  if (isNumber) add(line, references.begin('caption value', id))
  line.isBehindSpace = false
  around(line, `<w:fldSimple w:instr=" ${xmlText(code)} ">`, '</w:fldSimple>', () => {
    if (node.localName === 'chapter' && !node.textContent) addText(line, look, firstChapter(line.odt, node))
    else addInline(line, node, look)
  })
  // Set again because the content may have ended in a space; one behind the field is shown all the
  // same.
  line.isBehindSpace = false
  if (!isNumber) return
  for (const form of ['value', 'category-and-value']) add(line, references.end(`caption ${form}`, id))
  add(line, references.begin('caption caption', id))
}

/** Some programs leave the name of a chapter to whoever shows it. */
const firstChapter = ({ file }: Odt, field: XmlElement): string =>
  attr(field, 'display') === 'number'
    ? ''
    : (deep(file.content, 'h').find(
        heading => (attr(heading, 'outline-level') ?? '1') === (attr(field, 'outline-level') ?? '1'),
      )?.textContent ?? '')

/**
 * A name without a common style, inside a span styled Emphasis, changes the letters while Emphasis
 * stays the style.
 */
function lookOf({ odt }: Line, { letters, style }: Look, name: string | undefined): Look {
  const { styles } = odt
  return {
    letters: lettersOver(letters, styles.resolve('text', 'text', name)),
    style: styles.commonStyle('text', name) === undefined ? style : name,
  }
}

function addSpan(line: Line, node: XmlElement, look: Look): void {
  addInline(line, node, lookOf(line, look, attr(node, 'style-name')))
}

const USUAL_LINK: Properties = { color: '#000080', 'text-underline-style': 'solid' }

function addLink(line: Line, node: XmlElement, look: Look): void {
  const { odt, spot } = line
  const address = (attr(node, 'href') ?? '').trim()
  if (!address) {
    addInline(line, node, look)
    return
  }
  // Most files leave it to their program how links look.
  const style = attr(node, 'style-name')
  const named = lookOf(line, look, style ?? 'Internet_20_link')
  // Compared as objects: the usual look applies only if no style is named and lettersOver gave
  // back the very letters it got.
  const isUsual = style === undefined && named.letters === look.letters
  const own = isUsual ? { ...look, letters: lettersOver(look.letters, USUAL_LINK) } : named
  // "#Intro" leads to the bookmark noted for Intro, or to Intro itself if none is known; any other
  // address becomes a relation of the part in which the line stands.
  const place = address.startsWith('#') ? address.slice(1) : undefined
  const target =
    place === undefined
      ? `r:id="${odt.out.relate(spot.part, 'hyperlink', address.replace(/ /g, '%20'), true)}"`
      : `w:anchor="${xmlText(odt.references.nameOf('bookmark', place) ?? place)}"`
  around(line, `<w:hyperlink ${target}>`, '</w:hyperlink>', () => addInline(line, node, own))
}

function addNote(line: Line, node: XmlElement, look: Look): void {
  const { odt } = line
  const kind = attr(node, 'note-class') === 'endnote' ? 'endnote' : 'footnote'
  const notes = odt.notes[kind]
  // Takes the place before the body is written, so that notes added meanwhile get later numbers.
  // push gives the new length, so the first note has id 1 and lies at index 0.
  const id = notes.push('')
  const citation = kid(node, 'note-citation')
  const label = attr(citation, 'label')
  const raised = said('vertAlign', 'superscript')
  const sign = label ? `<w:t>${xmlText(label)}</w:t>` : `<w:${kind}Ref/>`
  const name = attr(node, 'id')
  add(line, odt.references.begin('note', name))
  const own = label ? ' w:customMarkFollows="1"' : ''
  addSign(
    line,
    { ...look, letters: { ...look.letters, 'text-position': 'super 58%' } },
    `<w:${kind}Reference${own} w:id="${id}"/>${label ? sign : ''}`,
  )
  // add wouldn't flush if the bookmark yields nothing; closing the run here keeps later letters of
  // the same look out of it.
  flush(line)
  add(line, odt.references.end('note', name))
  const waiting = odt.waiting
  odt.waiting = `<w:r><w:rPr>${raised}</w:rPr>${sign}</w:r><w:r><w:t xml:space="preserve"> </w:t></w:r>`
  notes[id - 1] = odt.write(
    odt,
    { place: 'footnote', part: `word/${kind}s.xml` },
    kids(kid(node, 'note-body')),
  )
  // Puts back what was waiting before, so writing this body doesn't take it from an outer one.
  odt.waiting = waiting
}

/** Small signs over others, which say how these are read. */
function addRuby(line: Line, node: XmlElement, look: Look): void {
  // A part that is absent gives empty text. Both begin as new lines, so a space at their start is
  // dropped.
  const [base, text] = ['ruby-base', 'ruby-text'].map(name => {
    const { odt, spot, under } = line
    const part = kid(node, name)
    return part ? inlineXml(odt, spot, part, look.letters, under) : ''
  })
  const sizes = ['hps', 'hpsRaise', 'hpsBaseText'].map((name, index) => said(name, [10, 18, 20][index] ?? 0))
  const properties = `<w:rubyPr>${said('rubyAlign', 'distributeSpace')}${sizes.join('')}${said('lid', 'ja-JP')}</w:rubyPr>`
  addSign(line, look, `<w:ruby>${properties}<w:rt>${text}</w:rt><w:rubyBase>${base}</w:rubyBase></w:ruby>`)
}

/** The end of a comment stands behind it in the text. */
function endsBehind(comment: XmlElement): boolean {
  // Without a name no end can be matched. The search starts at the root since the end may stand in
  // a later paragraph.
  const name = attr(comment, 'name')
  if (name === undefined) return false
  let root = comment
  while (root.parentElement) root = root.parentElement
  return deep(root, 'annotation-end').some(end => attr(end, 'name') === name)
}
