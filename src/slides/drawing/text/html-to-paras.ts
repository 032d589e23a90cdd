// Edited text back as paragraphs. It takes any HTML: what the browser makes of typing, and what was pasted.

import { px2pt } from '../../../deck/size'
import type { RoleStyle } from '../../../deck/text/role-style'
import type { TextParagraph, TextRun } from '../../../deck/text/types'
import { paintColor } from '../../../shell/safe/colours'
import { safeHref } from '../../../shell/safe/links'

/**
 * What a run says besides its text. `walk` hands it down the tree and `fmtOf` works on a copy, so
 * siblings don't see each other's format.
 */
type Format = Omit<TextRun, 't'>

/**
 * Each of these begins a paragraph. `ul` and `ol` are not among them: they only pass their format
 * on to their items.
 */
const BLOCKS = 'p,div,li,h1,h2,h3,h4,h5,h6,blockquote'
const ALIGNMENTS: Readonly<Record<string, TextParagraph['align']>> = {
  left: 'l',
  start: 'l',
  center: 'c',
  right: 'r',
  end: 'r',
  justify: 'j',
}

/** What equals the element's role is left out, so that it follows the theme. Null keeps everything. */
export function htmlToParas(root: HTMLElement, role: RoleStyle | null): TextParagraph[] {
  const paras: TextParagraph[] = []
  // The paragraph that takes the next run. It is undefined outside blocks, where the first text
  // opens one without a style.
  let open: TextParagraph | undefined

  // Runs with an equal format become one: `<b>a</b><b>b</b>` gives a single bold run `ab`. Fields
  // never merge, and their shown number is replaced by `#`. Empty text returns before a paragraph
  // is opened for it.
  const add = (text: string, format: Format) => {
    if (!text) return
    open ??= begin()
    const run: TextRun = { t: format.fld ? '#' : text, ...format }
    const last = open.runs.at(-1)
    if (last && !last.fld && !run.fld && sameFormat(last, run)) last.t += run.t
    else open.runs.push(run)
  }
  const begin = (style: Omit<TextParagraph, 'runs'> = {}) => {
    const paragraph: TextParagraph = { runs: [], ...style }
    paras.push(paragraph)
    return paragraph
  }

  const walk = (parent: HTMLElement, format: Format, block: HTMLElement | undefined) => {
    for (const node of parent.childNodes) {
      // Text that held nothing but zero-width spaces is empty after this, so `add` ignores it.
      if (node instanceof Text) add(node.data.replaceAll('\u200b', '').replaceAll('\u00a0', ' '), format)
      else if (!(node instanceof HTMLElement)) continue
      else if (node.matches('br')) {
        // The break that only gives an empty line its height is no text, but tells what is to be typed there.
        if (!block || lastLeaf(block) !== node) add('\n', format)
        else if (open && !open.runs.length && Object.keys(format).length) open.runs.push({ t: '', ...format })
      } else if (node.matches('ul,ol')) walk(node, fmtOf(node, format), block)
      else if (node.matches(BLOCKS)) {
        // The paragraph is there before its content is walked, so an empty block still gives an
        // empty line. Closing it afterwards keeps text that follows the block out of it.
        open = begin(blockStyle(node))
        walk(node, fmtOf(node, format), node)
        open = undefined
      } else if (node.dataset.fld) add('#', fmtOf(node, format))
      else walk(node, fmtOf(node, format), block)
    }
  }
  walk(root, {}, undefined)

  // The result has at least one paragraph, even for an empty root.
  if (!paras.length) begin()
  if (role) for (const paragraph of paras) dropDefaults(paragraph, role)
  return paras
}

/** A paragraph as it is being edited. */
export const paragraphOf = (block: HTMLElement): TextParagraph => ({
  ...blockStyle(block),
  runs: htmlToParas(block, null)[0]?.runs ?? [],
})

function blockStyle(block: HTMLElement): Omit<TextParagraph, 'runs'> {
  const { style, dataset } = block
  // An `li` takes its kind from its parent; other blocks name theirs in `data-list`.
  const list = block.matches('li') ? (block.parentElement?.matches('ol') ? 'number' : 'bullet') : dataset.list
  // A bare number is a multiple of 1.2, as `paragraphStyle` writes it: 1.8 gives `ls` 1.5. A
  // length in px becomes `lh` in points instead, and `normal` parses to NaN and sets neither.
  const lineHeight = Number.parseFloat(style.lineHeight)
  const exact = style.lineHeight.endsWith('px')
  // Without the attribute this is NaN, which fails `start > 1` below just as 1 does, so neither is
  // stored.
  const start = Math.round(Number(dataset.start))
  return defined({
    align: ALIGNMENTS[style.textAlign],
    ls: lineHeight && !exact ? Math.round(lineHeight / 0.012) / 100 : undefined,
    lh: lineHeight && exact ? points(style.lineHeight) : undefined,
    sb: points(style.marginBlockStart || style.marginTop),
    sa: points(style.marginBlockEnd || style.marginBottom),
    list: list === 'bullet' || list === 'number' ? list : undefined,
    lvl: Math.min(8, Math.round(Number(dataset.lvl))) || undefined,
    bu: list === 'bullet' ? dataset.bu : undefined,
    bc: list ? paintColor(dataset.bc) : undefined,
    num: list === 'number' ? dataset.num : undefined,
    start: list === 'number' && start > 1 ? start : undefined,
    ind: pairOf(dataset.ind),
    tabs: dataset.tabs?.split(',').map(Number),
  })
}

/**
 * Both numbers or nothing; a 0 counts as a number, so `0,24` gives [0, 24].
 */
function pairOf(text: string | undefined): TextParagraph['ind'] {
  const [first, rest] = text?.split(',').map(Number) ?? []
  return first === undefined || rest === undefined ? undefined : [first, rest]
}

/** A length in px as pt, exact enough to be the same after any number of edits. */
const points = (length: string): number | undefined =>
  length.endsWith('px') ? Math.round(Number.parseFloat(length) * 75) / 100 : undefined

/** The format inside an element, given that around it. */
function fmtOf(element: HTMLElement, inherited: Format): Format {
  const format = { ...inherited }
  const { style, dataset } = element
  if (element.matches('b,strong')) format.b = true
  if (element.matches('i,em')) format.i = true
  if (element.matches('u')) format.u = true
  if (element.matches('s,strike,del')) format.s = true
  if (element.matches('sup,sub')) format.va = element.localName as 'sup' | 'sub'
  const link = safeHref(element.getAttribute('href') ?? dataset.href)
  if (link) format.link = link
  if (dataset.fld) format.fld = 'num'
  if (element.matches('font')) {
    format.f = firstFamily(element.getAttribute('face') ?? '') || format.f
    format.c = inkOf(element.getAttribute('color')) ?? format.c
  }

  // Styles come after tags and win over them: `<b style="font-weight:400">` ends up not bold, and
  // an inner style can end what was inherited.
  if (style.fontWeight) format.b = /^bold/.test(style.fontWeight) || Number(style.fontWeight) >= 600
  if (style.fontStyle) format.i = /italic|oblique/.test(style.fontStyle)
  const lines = style.textDecorationLine || style.textDecoration
  if (lines) {
    format.u = lines.includes('underline')
    format.s = lines.includes('line-through')
  }
  if (style.verticalAlign === 'super') format.va = 'sup'
  if (style.verticalAlign === 'sub') format.va = 'sub'
  const size = Number.parseFloat(style.fontSize)
  if (size) format.sz = style.fontSize.endsWith('pt') ? size : px2pt(size)
  // A colour that the filter refuses leaves the inherited one in place.
  if (style.color) format.c = inkOf(style.color) ?? format.c
  if (style.fontFamily) format.f = firstFamily(style.fontFamily)
  if (style.backgroundColor)
    format.hl = seenThrough(style.backgroundColor) ? undefined : opaque(style.backgroundColor)
  // False flags have to go, not just stay false: `sameFormat` would tell false from undefined and
  // split equal runs, and `walk` counts the keys to see whether an empty line has a format.
  return defined({
    ...format,
    b: format.b || undefined,
    i: format.i || undefined,
    u: format.u || undefined,
    s: format.s || undefined,
  })
}

/**
 * Cuts the alpha digits off: #ffff0080 becomes #ffff00.
 */
const opaque = (color: string): string | undefined => paintColor(color)?.slice(0, 7)
/** Other pages hide letters that they paint in ways of their own. */
const inkOf = (color: string | null): string | undefined => paintColor(color)?.replace(/^(#.{6})00$/, '$1')
/**
 * Has to be asked before `opaque`, which would turn #00000000 into solid black.
 */
const seenThrough = (color: string): boolean =>
  /^(?:transparent|initial|inherit)$/.test(color) || paintColor(color) === '#00000000'

const firstFamily = (families: string): string => (families.split(',')[0] ?? '').replace(/["']/g, '').trim()

function lastLeaf(element: Node): Node {
  let leaf = element
  while (leaf.lastChild) leaf = leaf.lastChild
  return leaf
}

/**
 * `fld` is missing because `add` checks it itself. Runs that differ only in a field not listed
 * here are merged, and the later one loses its value.
 */
const FORMAT_FIELDS = ['b', 'i', 'u', 's', 'va', 'link', 'sz', 'c', 'f', 'hl'] as const
const sameFormat = (one: Format, other: Format): boolean =>
  FORMAT_FIELDS.every(field => one[field] === other[field])

function dropDefaults(paragraph: TextParagraph, role: RoleStyle): void {
  if (paragraph.align === role.align) delete paragraph.align
  if (paragraph.ls === 1) delete paragraph.ls
  for (const run of paragraph.runs) {
    if (run.sz === role.size) delete run.sz
    // The role's colour goes through the same `inkOf` as the run's, so that both are compared in
    // one notation.
    if (run.c === inkOf(role.color)) delete run.c
    if (run.f === role.font) delete run.f
  }
  // An empty run only remembers a format for typing. Once the role's values are deleted and just
  // `t` is left, it has nothing to remember. This has to follow the loop above.
  const [first] = paragraph.runs
  if (first && !first.t && Object.keys(first).length === 1) paragraph.runs = []
}

/** Without the fields that say nothing. */
const defined = <T extends object>(record: T): T =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined)) as T
