// The style sheet of a Word file: every style with its ancestors, the document defaults and the fonts of
// the theme. Ids come from outside, so they are keys of maps and never of plain objects.
import type { Theme } from '../../../../office/colors/theme'
import { attr, deep, find, kid } from '../../../../office/xml'
import { safeFontName } from '../../../../shell/safe/fonts'
import { type FontOf, type ParaProps, type RunProps, readParaProps, readRunProps, value } from './properties'

export interface Style {
  readonly id: string
  /** In lower case. */
  readonly name: string
  readonly type: string
  readonly element: Element
  readonly basedOn?: string
}

/** What a paragraph becomes because of its style. */
export type BlockKind =
  'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'h6' | 'title' | 'blockquote' | 'caption' | 'tocTitle' | `toc${number}`

export interface Styles {
  readonly fontOf: FontOf
  /** What the file says of every paragraph, before any style. */
  readonly defaults: { readonly P: ParaProps; readonly R: RunProps }
  readonly normalId?: string
  /** No style is said to be the usual one: paragraphs without a style have none elsewhere. */
  readonly hasNoDefault: boolean
  readonly defaultTableId?: string
  /** The style and its ancestors, the farthest first; nothing for an unknown id. */
  chain(id: string | undefined): readonly Style[]
  kind(id: string | undefined): BlockKind | undefined
}

/** No program puts so many styles upon each other; walking up thousands of them for each one would never end. */
const MOST_ANCESTORS = 100

export function readStyles(root: Element | undefined, theme: Theme): Styles {
  const fontOf = fontRule(theme)
  const styles = new Map<string | undefined, Style>()
  let normalId: string | undefined
  let defaultTableId: string | undefined
  for (const element of deep(root, 'w:style')) {
    // Some programs give only a name and refer to that.
    const id = attr(element, 'w:styleId') ?? value(element, 'w:name')
    if (id === undefined) continue
    const style: Style = {
      id,
      name: (value(element, 'w:name') ?? '').toLowerCase(),
      type: attr(element, 'w:type') ?? '',
      element,
      basedOn: value(element, 'w:basedOn'),
    }
    styles.set(style.id, style)
    if (!/^(1|true|on)$/.test(attr(element, 'w:default') ?? '')) continue
    if (style.type === 'paragraph') normalId = style.id
    if (style.type === 'table') defaultTableId = style.id
  }
  const hasNoDefault = normalId === undefined
  normalId ??= [...styles.values()].find(({ name, type }) => name === 'normal' && type === 'paragraph')?.id

  const chains = new Map<string, readonly Style[]>()
  function chain(id: string | undefined): readonly Style[] {
    if (id === undefined) return []
    const known = chains.get(id)
    if (known) return known
    // A set, because styles of a damaged file can be based on each other in a ring.
    const line = new Set<Style>()
    for (let next = styles.get(id); next && !line.has(next); next = styles.get(next.basedOn))
      if (line.add(next).size > MOST_ANCESTORS) break
    const result = [...line].reverse()
    chains.set(id, result)
    return result
  }

  const defaults = find(root, 'w:docDefaults')
  return {
    fontOf,
    defaults: {
      P: readParaProps(find(kid(defaults, 'w:pPrDefault'), 'w:pPr')),
      R: readRunProps(find(kid(defaults, 'w:rPrDefault'), 'w:rPr'), fontOf, {
        font: 'Times New Roman',
        sz: 10,
      }),
    },
    normalId,
    hasNoDefault,
    defaultTableId,
    chain,
    kind(id) {
      for (const { name } of [...chain(id)].reverse()) {
        const kind = kindByName(name)
        if (kind) return kind
      }
      return undefined
    },
  }
}

const KINDS = new Map<string, BlockKind>([
  ['title', 'title'],
  ['subtitle', 'h2'],
  ['quote', 'blockquote'],
  ['intense quote', 'blockquote'],
  ['toc heading', 'tocTitle'],
  ['caption', 'caption'],
])

function kindByName(name: string): BlockKind | undefined {
  const [, family, level] = name.match(/^(heading|toc) (\d)$/) ?? []
  if (family === 'toc') return `toc${Number(level)}`
  // Word counts nine levels of headings, HTML six.
  if (family) return `h${Math.min(6, Math.max(1, Number(level)))}` as BlockKind
  return KINDS.get(name)
}

/** A font by name, else by its role in the theme. Letters of complex scripts have one of their own. */
function fontRule({ majorFont, minorFont }: Theme): FontOf {
  const major = safeFontName(majorFont) ?? 'Calibri Light'
  const minor = safeFontName(minorFont) ?? 'Calibri'
  return fonts => {
    const named = safeFontName(attr(fonts, 'w:ascii') ?? attr(fonts, 'w:hAnsi'))
    if (named) return named
    const role = attr(fonts, 'w:asciiTheme') ?? attr(fonts, 'w:hAnsiTheme')
    return role && (/major/i.test(role) ? major : minor)
  }
}

/** Lays the run properties of a whole style over a record. */
export function readStyleRun(styles: Styles, id: string | undefined, into: RunProps = {}): RunProps {
  for (const { element } of styles.chain(id)) readRunProps(kid(element, 'w:rPr'), styles.fontOf, into)
  return into
}
