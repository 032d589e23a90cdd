// Numbering of lists: what the levels of a list look like and where they start. Lists ("w:num") share
// abstract definitions and may differ from them level by level.
import { symbolSign } from '../../../../office/binary/code-pages'
import { attr, deep, kid, kids, num } from '../../../../office/xml'
import { whenNeeded } from '../../../../shell/base/when-needed'
import { crc32 } from '../../../../shell/zip/crc32'
import {
  isOn,
  type ParaProps,
  type RunProps,
  readLevelNumber,
  readParaProps,
  readRunProps,
  value,
} from './properties'
import type { Styles } from './styles'

export interface NumLevel {
  /** Word's name of the number format, such as "decimal", "bullet" or "none". */
  readonly fmt: string
  readonly start: number
  /** The text around the numbers, such as "%1.%2."; empty for a level that shows nothing. */
  readonly text?: string
  /** Indents and tab stops. */
  readonly place: Pick<ParaProps, 'left' | 'first' | 'tabs'>
  /** What the number has of its own; the rest it has from the mark at the end of its paragraph. */
  readonly look?: RunProps
  /** What follows the number, where that isn't a tab. */
  readonly gap?: 'space' | 'none'
  /** The number ends where others begin. */
  readonly isRight?: boolean
  /** The numbers of upper levels stand in it as digits, whatever their own kind. */
  readonly isLegal: boolean
  /** Only levels above this one begin it anew; all upper ones where nothing is said. */
  readonly under?: number
  /** The paragraph style that stands for this level. */
  readonly style?: string
}

export interface Numbering {
  readonly levels: ReadonlyMap<number, NumLevel>
  /** Lists of one series count on together. */
  readonly series: string
  /** Numbers, by level, with which the series begins anew when this list is first met there. */
  readonly restarts: ReadonlyMap<number, number>
}

/** Lists by the id that paragraphs name. */
export function readNumberings(root: Element | undefined, styles: Styles): ReadonlyMap<string, Numbering> {
  const definitions = new Map(deep(root, 'w:abstractNum').map(one => [attr(one, 'w:abstractNumId'), one]))
  const lists = new Map(deep(root, 'w:num').map(one => [attr(one, 'w:numId'), one]))

  /** A definition may only point to a list style, which names the list that holds the levels. */
  function definitionOf(list: Element | undefined, seen = new Set<Element>()): Element | undefined {
    const definition = definitions.get(value(list, 'w:abstractNumId'))
    const link = value(definition, 'w:numStyleLink')
    if (!definition || !link || seen.has(definition)) return definition
    const style = styles.chain(link).at(-1)?.element
    const named = value(kid(kid(style, 'w:pPr'), 'w:numPr'), 'w:numId')
    return definitionOf(lists.get(named), seen.add(definition)) ?? definition
  }

  const numberings = new Map<string, Numbering>()
  const shared = new Map<Element | undefined, Numbering>()
  for (const [id, list] of lists) {
    const definition = definitionOf(list)
    let base = shared.get(definition)
    if (!base) {
      const series = seriesOf(definition)
      const same = [...shared.values()].filter(one => one.series.startsWith(series)).length
      const levels = whenNeeded(() => readLevels(definition, styles))
      base = {
        // Files are full of lists that nobody uses any more.
        get levels() {
          return levels()
        },
        series: same ? `${series}-${same}` : series,
        restarts: new Map(),
      }
      shared.set(definition, base)
    }
    numberings.set(id ?? '', withOverrides(base, list, styles))
  }
  return numberings
}

/** A name that lists of other files hardly have: clauses are copied from one document to another. */
function seriesOf(definition: Element | undefined): string {
  const levels = kids(definition, 'w:lvl').map(level => new XMLSerializer().serializeToString(level))
  return crc32(new TextEncoder().encode(levels.join(''))).toString(16)
}

const levelNumber = (element: Element): number => readLevelNumber(element, 'w:ilvl') ?? 0

const readLevels = (definition: Element | undefined, styles: Styles): Map<number, NumLevel> =>
  new Map(kids(definition, 'w:lvl').map(level => [levelNumber(level), readLevel(level, styles)]))

function readLevel(level: Element, { fontOf }: Styles): NumLevel {
  const { left, first, tabs } = readParaProps(kid(level, 'w:pPr'), {})
  const fmt = value(level, 'w:numFmt') ?? 'decimal'
  const text = value(level, 'w:lvlText')
  const gap = value(level, 'w:suff')
  return {
    fmt,
    start: num(kid(level, 'w:start'), 'w:val') ?? 1,
    text: fmt === 'bullet' && text?.length === 1 ? bulletOf(text, level) : text,
    place: { left, first, tabs },
    look: readRunProps(kid(level, 'w:rPr'), fontOf),
    gap: gap === 'space' ? 'space' : gap === 'nothing' ? 'none' : undefined,
    isRight: /^(right|end)$/.test(value(level, 'w:lvlJc') ?? ''),
    isLegal: isOn(kid(level, 'w:isLgl')),
    under: readLevelNumber(kid(level, 'w:lvlRestart')),
    style: value(level, 'w:pStyle'),
  }
}

/** A bullet of a symbol font as the sign that it shows; one that isn't known keeps its code. */
function bulletOf(text: string, level: Element): string {
  const fonts = kid(kid(level, 'w:rPr'), 'w:rFonts')
  const font = attr(fonts, 'w:ascii') ?? attr(fonts, 'w:hAnsi')
  const isSymbol = /^[\uf000-\uf0ff]$/.test(text) || /^(Symbol|Wingdings)$/.test(font ?? '')
  const code = text.charCodeAt(0)
  const sign = isSymbol ? symbolSign(font, code) : text
  return sign.charCodeAt(0) > 0xff ? sign : text
}

function withOverrides(base: Numbering, list: Element, styles: Styles): Numbering {
  const overrides = kids(list, 'w:lvlOverride')
  if (overrides.length === 0) return base
  const restarts = new Map<number, number>()
  for (const override of overrides) {
    const start = num(kid(override, 'w:startOverride'), 'w:val')
    if (start !== undefined) restarts.set(levelNumber(override), start)
  }
  const levels = whenNeeded(() => {
    const own = new Map(base.levels)
    for (const override of overrides) {
      const level = kid(override, 'w:lvl')
      if (level) own.set(levelNumber(override), readLevel(level, styles))
    }
    return own
  })
  return {
    get levels() {
      return levels()
    },
    series: base.series,
    restarts,
  }
}
