// What stands in a line: text with its look, breaks, tabs, links and pictures.
import { CHANGE_KINDS } from '../../../richtext/model/changed-ends'
import { writtenText } from '../../../richtext/model/file-marks'
import { px } from '../../docx/write/story'
import { placeIn, type TextPlace } from '../../docx/write/text/looks'
import { packWordDate } from '../../word-date'
import { lineSpaces } from '../../written-spaces'
import { withBookmark } from './bookmarks'
import { type Block, type Draft, escapeRtf, fontNumber, joinBlocks, numberOf } from './draft'
import { pictureRtf } from './pictures'

/**
 * Walks the nodes depth first and returns one string. `spaces` is shared by the whole call, so
 * nodes must be visited in document order, and each break, tab, picture or note reports itself
 * through `pass` before the next text is read.
 */
export function inlineRtf(draft: Draft, block: HTMLElement, nodes: Iterable<Node>): string {
  const keepsSpace = getComputedStyle(block).whiteSpace.startsWith('pre')
  const spaces = lineSpaces()

  function text(node: Text, parent: HTMLElement): string {
    const shown = keepsSpace ? writtenText(node) : spaces.textOf(node)
    if (!shown) return ''
    // The braces end the look with this text, so nothing has to be switched off before the next
    // one. The space closes the last control word and isn't shown.
    return `{${lookRtf(draft, placeIn(draft, parent, block))} ${escapeRtf(shown)}}`
  }

  function inline(node: Node, parent: HTMLElement): string {
    if (node instanceof Text) return text(node, parent)
    if (!(node instanceof HTMLElement)) return ''
    const { localName, classList } = node
    if (localName === 'br') {
      spaces.pass(true)
      return '\\line '
    }
    if (node instanceof HTMLImageElement) {
      spaces.pass(false)
      return pictureRtf(draft, node)
    }
    if (classList.contains('tab')) {
      spaces.pass(true)
      const place = placeIn(draft, node, block)
      return classList.contains('ul') ? `{${lookRtf(draft, place)}\\ul\\tab }` : '\\tab '
    }
    if (getComputedStyle(node).display === 'none') return ''
    // This stands before the children are walked: what the page shows inside the reference is not
    // written, as `noteRtf` puts the format's own mark there.
    if (node.matches('.fn-ref,.en-ref')) {
      spaces.pass(false)
      return noteRtf(draft, node)
    }
    // Children are finished first, and what follows only wraps their string. A `data` element
    // returns with its bookmark marks and never reaches the comments, fields and links below.
    const inner = [...node.childNodes].map(child => inline(child, node)).join('')
    if (localName === 'data') return withBookmark(draft.bookmarks, node, inner)
    const content = classList.contains('cmt') ? withComments(draft, node, inner) : inner
    // Only these two fields stay live. Any other one falls through and is written as the plain
    // text it shows.
    const [, field] = (classList.contains('fld') && node.dataset['f']?.match(/^(PAGE|NUMPAGES)$/)) || []
    if (field) return `{\\field{\\*\\fldinst ${field}}{\\fldrslt ${content}}}`
    const address = localName === 'a' ? node.getAttribute('href') : null
    if (!address || !content) return content
    return `{\\field{\\*\\fldinst ${linkCode(address)}}{\\fldrslt ${content}}}`
  }

  // A break at the end of a block only ends its last line.
  const list = [...nodes]
  const last = list.at(-1)
  // Only one break goes: of two at the end the first is still written, as an empty last line.
  if (last instanceof HTMLBRElement) list.pop()
  // Nodes may lie deeper than the block, so the look is read from the real parent.
  return list.map(node => inline(node, node.parentElement ?? block)).join('')
}

/** Commented text, with the marks and the words of the comments that begin or end there. */
function withComments({ comments }: Draft, span: HTMLElement, text: string): string {
  // The numbers are places in `comments.list`. The same number in `atrfstart`, `atrfend` and
  // `atnref` ties a comment to its text, and the whole comment is written where its text ends.
  const { starts = [], ends = [] } = comments.marks.get(span) ?? {}
  const words = ends.map(number => {
    const data = comments.list[number]?.data
    const date = packWordDate(data?.dataset['d'])
    const author = escapeRtf(data?.dataset['a'] ?? '')
    // Split before escaping, because `escapeRtf` would turn each line feed into `\line`; here each
    // line becomes a paragraph.
    const lines = (data?.textContent ?? '').split('\n').map(escapeRtf)
    return (
      `{\\*\\atrfend ${number}}{\\*\\atnid ${author}}{\\*\\atnauthor ${author}}\\chatn{\\*\\annotation{\\*\\atnref ${number}}` +
      `${date === undefined ? '' : `{\\*\\atndate ${date}}`}\\pard\\plain \\chatn ${lines.join('\\par ')}}`
    )
  })
  return starts.map(number => `{\\*\\atrfstart ${number}}`).join('') + text + words.join('')
}

/** The mark of a note, and the note itself; the program numbers both. */
function noteRtf(draft: Draft, { classList, dataset }: HTMLElement): string {
  const kind = classList.contains('en-ref') ? 'en' : 'fn'
  const bodies = draft.page.querySelectorAll<HTMLElement>(`.${kind}-body`)
  const body = [...bodies].find(one => one.dataset['fn'] === dataset['fn'])
  const out: Block[] = []
  if (body) draft.walk({ draft, out, depth: 0 }, body)
  // The closing brace of the note ends its last paragraph, so that one is taken out without its
  // `\par`, which would add an empty paragraph. It must be popped before `joinBlocks` reads the
  // rest. When a table comes last, it stays in `out` and nothing is appended.
  const last = out.at(-1)?.isParagraph ? out.pop()?.rtf : ''
  const mark = '{\\super\\chftn}'
  return `${mark}{\\footnote${kind === 'en' ? '\\ftnalt' : ''}\\pard\\plain ${mark} ${joinBlocks(out)}${last}}`
}

/**
 * Addresses that begin with "#" lead to a bookmark of this file: "#a" becomes `HYPERLINK \\l "a"`.
 * The backslash of the field's switch is doubled because a single one would begin a control word.
 */
function linkCode(address: string): string {
  const [outside, place] = address.startsWith('#') ? ['', address.slice(1)] : [address, '']
  // A quote would end the address.
  const target = escapeRtf((outside || place).replaceAll('"', '%22'))
  return place ? `HYPERLINK \\\\l "${target}"` : `HYPERLINK "${target}"`
}

/** The control words of a look, in the order of the format's own programs. */
export function lookRtf(draft: Draft, { look, change }: TextPlace): string {
  const words: string[] = []
  if (look.bold) words.push('b')
  if (look.italic) words.push('i')
  if (look.underline) words.push('ul')
  if (look.strike) words.push('strike')
  if (look.caps) words.push('caps')
  if (look.smallCaps) words.push('scaps')
  if (look.raised) words.push(look.raised === 'superscript' ? 'super' : 'sub')
  // Font and size are written for every text, even without other formatting. `fontNumber` and
  // `numberOf` add what they don't know yet, so the tables of the header are complete only after
  // all text has been written.
  words.push(`f${fontNumber(draft, look.font)}`, `fs${look.size}`)
  if (look.spacing) words.push(`expndtw${look.spacing}`)
  if (look.color) words.push(`cf${numberOf(draft.colours, look.color)}`)
  if (look.fill) {
    const ground = numberOf(draft.colours, look.fill)
    words.push(`highlight${ground}`, `chcbpat${ground}`)
  }
  // Text can lie in changes of several kinds at once; the nearest element of each kind adds its
  // words.
  for (const kind of CHANGE_KINDS) {
    const around = change?.closest<HTMLElement>(kind)
    if (around) words.push(...changeWords(draft, around))
  }
  return words.map(word => `\\${word}`).join('')
}

/**
 * The words come without backslashes, which `lookRtf` adds. A deletion by author 2 gives
 * `deleted`, `revauthdel2` and, if its date can be read, `revdttmdel` with the packed date.
 * Changes without a name share the author "?".
 */
export function changeWords({ authors }: Draft, { localName, dataset }: HTMLElement): string[] {
  const author = numberOf(authors, dataset['a'] || '?')
  const date = packWordDate(dataset['d'])
  const [kind, end] = localName === 'del' ? ['deleted', 'del'] : ['revised', '']
  return [kind, `revauth${end}${author}`, ...(date === undefined ? [] : [`revdttm${end}${date}`])]
}

/** A length of a style in twips. */
export const twipsOf = (length: string): number => Math.round(px(length) * 15)
