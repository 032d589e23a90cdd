// Formatted text. Files know no roles, so each run says everything about itself.

import type { TextSettings } from '../../../../deck/elements'
import { LVL_BU } from '../../../../deck/text/bullets'
import { indentsOf } from '../../../../deck/text/indents'
import type { RoleStyle } from '../../../../deck/text/role-style'
import type { TextParagraph, TextRun } from '../../../../deck/text/types'
import { guid } from '../../../../office/guid'
import { xmlText } from '../../../../office/xml-text'
import { emu, LANGUAGE, rgb } from '../../markup'
import { clickXml, type Page } from '../page'
import { solidXml } from './fills'

const ALIGNMENTS = { l: 'l', c: 'ctr', r: 'r', j: 'just' } as const
export const ANCHORS = { t: 't', m: 'ctr', b: 'b' } as const

/** The empty list of styles belongs to it: texts stand behind it. */
export function bodyXml(
  { nowrap, ins, vert, autofit, va, flipV = false }: TextSettings & { flipV?: boolean },
  shrunk = 1,
): string {
  // Left, top, right, bottom, like the attribute names below. Without `ins` these are the defaults
  // of the format in EMU: 91440 is a tenth of an inch, 45720 half of that.
  const sides = ins ? ins.map(emu) : [91_440, 45_720, 91_440, 45_720]
  // Text that stands on its head is no value of the `vert` attribute, so it is written as a
  // rotation of 10800000, half a turn in 60000ths of a degree. A shape mirrored downwards needs
  // the same half turn. If both hold, they cancel out and `rot="0"` is written.
  const isOver = vert === 'over'
  const attributes = [
    // Other programs turn the text of a shape that is mirrored downwards.
    ...(isOver || flipV ? [`rot="${isOver === flipV ? 0 : 10_800_000}"`] : []),
    `wrap="${nowrap ? 'none' : 'square'}"`,
    ...['lIns', 'tIns', 'rIns', 'bIns'].map((name, at) => `${name}="${sides[at]}"`),
    'rtlCol="0"',
    ...(vert && !isOver ? [`vert="${vert}"`] : []),
    `anchor="${ANCHORS[va ?? 't']}"`,
  ]
  // Only `shrink` uses this: 0.625 becomes `fontScale="62500"`, and text at its full size gets no
  // attribute.
  const scale = shrunk < 1 ? ` fontScale="${Math.round(shrunk * 100_000)}"` : ''
  const fit = autofit === 'shrink' ? `normAutofit${scale}` : autofit === 'grow' ? 'spAutoFit' : 'noAutofit'
  return `<a:bodyPr ${attributes.join(' ')}><a:${fit}/></a:bodyPr><a:lstStyle/>`
}

/**
 * A text body must have at least one paragraph, so missing and empty lists both give an empty one.
 */
export const parasXml = (paras: readonly TextParagraph[] | undefined, style: RoleStyle, page: Page): string =>
  (paras?.length ? paras : [{ runs: [] }]).map(each => paragraphXml(each, style, page)).join('')

function paragraphXml(paragraph: TextParagraph, style: RoleStyle, page: Page): string {
  const runs = paragraph.runs.map(run => runXml(run, style, page))
  // What is typed behind the end goes on in the look of the last run, but not in its link. Without
  // runs nothing is spread, and `lookXml` takes everything from the role's style.
  const last = paragraph.runs.at(-1)
  return `<a:p>${propertiesXml(paragraph, style)}${runs.join('')}${lookXml('endParaRPr', { ...last, link: undefined }, style)}</a:p>`
}

/**
 * In hundredths of a point: 6 becomes 600. Zero is written, for it differs from saying nothing.
 */
const spacing = (name: string, points: number | undefined): string =>
  points === undefined ? '' : `<a:${name}><a:spcPts val="${Math.round(100 * points)}"/></a:${name}>`

export function propertiesXml(paragraph: TextParagraph, style: RoleStyle): string {
  const { align, lvl = 0, ls = 1, lh, sb, sa, tabs = [] } = paragraph
  // The format knows nine levels, 0 to 8. A level of 2.7 counts as 2, and 12 as 8.
  const level = Math.min(8, Math.max(0, Math.trunc(lvl)))
  const [first, rest] = indentsOf(paragraph)
  // Files count no lines from beyond the left side.
  const left = Math.max(0, rest)
  // The file measures the first line from the left margin, not from the edge of the box. With
  // `first` 10 and `rest` 30, `marL` stands for 30 and `indent` for -20, which is a hanging
  // marker.
  const attributes = [
    `marL="${emu(left)}"`,
    ...(level ? [`lvl="${level}"`] : []),
    `indent="${emu(first - left)}"`,
    `algn="${ALIGNMENTS[align ?? style.align]}"`,
  ]
  const stops = tabs.map(tab => `<a:tab pos="${emu(tab)}" algn="l"/>`)
  // A fixed height in points wins over the factor; 0 counts as none. A factor of 1.2 becomes
  // 120000.
  const lines = lh ? spacing('lnSpc', lh) : `<a:lnSpc><a:spcPct val="${Math.round(ls * 100_000)}"/></a:lnSpc>`
  // Line spacing, space before, space after, marker, tab stops: the schema demands this order.
  return `<a:pPr ${attributes.join(' ')}>${lines}${spacing('spcBef', sb)}${spacing('spcAft', sa)}${markerXml(paragraph)}${stops.length ? `<a:tabLst>${stops.join('')}</a:tabLst>` : ''}</a:pPr>`
}

/** All that files know; other programs refuse one with another. */
const NUMBERS = new RegExp(
  `^(?:${[
    '(?:arabic|(?:alpha|roman)(?:Lc|Uc)|thai(?:Alpha|Num))(?:Period|ParenR|ParenBoth)',
    'arabic(?:Db)?Plain|arabicDbPeriod|(?:arabic[12]|hebrew2)Minus',
    'circleNum(?:Db|WdBlack|WdWhite)Plain',
    'ea1(?:Chs|Cht|JpnKor)(?:Period|Plain)|ea1JpnChsDbPeriod',
    'hindiNum(?:Period|ParenR)|hindiAlpha1?Period',
  ].join('|')})$`,
)

function markerXml({ list, lvl = 0, bu, bc, num, start }: TextParagraph): string {
  const color = bc ? `<a:buClr>${rgb(bc)}</a:buClr>` : ''
  if (list === 'bullet') {
    // Spreading cuts by code points, so a sign made of a surrogate pair isn't torn. At most two
    // are kept: `-->` becomes `--`. An empty `bu` falls back to the sign of the level, and a level
    // without one to the dot.
    const sign = [...(bu || (LVL_BU[lvl] ?? '•'))].slice(0, 2).join('')
    return `${color}<a:buFont typeface="Arial"/><a:buChar char="${xmlText(sign)}"/>`
  }
  // Said outright, so that the paragraph inherits no marker.
  if (list !== 'number') return '<a:buNone/>'
  // Fractions are cut off, 1 or less needs no attribute, and 32767 is the highest start that is
  // written.
  const first = Math.trunc(start ?? 1)
  const type = num && NUMBERS.test(num) ? num : 'arabicPeriod'
  return `${color}<a:buFont typeface="+mj-lt"/><a:buAutoNum type="${type}"${first > 1 ? ` startAt="${Math.min(32_767, first)}"` : ''}/>`
}

export function runXml(run: TextRun, style: RoleStyle, page: Page): string {
  // Serves slide numbers and line breaks, neither of which carries the link.
  const plain = lookXml('rPr', { ...run, link: undefined }, style)
  // The program that shows the file counts anew; the number written here is what it finds until
  // then. The run's own text isn't used.
  if (run.fld === 'num')
    return `<a:fld id="${guid()}" type="slidenum">${plain}<a:t>${page.number}</a:t></a:fld>`
  // A newline ends one `a:r` and puts an `a:br` before the next. Empty lines give no run: `a\n\nb`
  // becomes a run, two breaks and a run.
  const look = lookXml('rPr', run, style, page)
  return run.t
    .split('\n')
    .map(line => (line ? `<a:r>${look}<a:t>${xmlText(line)}</a:t></a:r>` : ''))
    .join(`<a:br>${plain}</a:br>`)
}

/** The look of a run, or of what is typed behind the last one. */
export function lookXml(
  name: 'rPr' | 'endParaRPr',
  run: Partial<TextRun>,
  style: RoleStyle,
  page?: Page,
): string {
  // What the run leaves open comes from the role's style, so size, colour and font are present in
  // each result.
  const { sz = style.size, c = style.color, f = style.font, b, i, u, s, va, hl, link } = run
  const attributes = [
    `lang="${LANGUAGE}"`,
    `sz="${Math.min(400_000, Math.max(100, Math.round(100 * sz)))}"`,
    ...(b ? ['b="1"'] : []),
    ...(i ? ['i="1"'] : []),
    ...(u ? ['u="sng"'] : []),
    ...(s ? ['strike="sngStrike"'] : []),
    ...(va ? [`baseline="${va === 'sup' ? 30_000 : -25_000}"`] : []),
    'dirty="0"',
  ]
  const font = xmlText(f)
  const behind = hl ? `<a:highlight>${rgb(hl)}</a:highlight>` : ''
  const click = page && link ? clickXml(page, { link }) : ''
  // Fill, highlight, fonts and link stand in the order of the schema. The link appears only if the
  // caller passed a page, since `clickXml` needs one.
  return `<a:${name} ${attributes.join(' ')}>${solidXml(c)}${behind}<a:latin typeface="${font}"/><a:cs typeface="${font}"/>${click}</a:${name}>`
}
