// Numbering of lists: what the levels of a list look like and where they start. Lists ("w:num") share
// abstract definitions and may differ from them level by level.
import { symbolSign } from '../../../../office/binary/code-pages'
import { attr, deep, kid, kids, num } from '../../../../office/xml'
import { type ParaProps, readIndents, readLevelNumber, value } from './properties'
import type { Styles } from './styles'

export interface NumLevel {
  /** Word's name of the number format, such as "decimal", "bullet" or "none". */
  readonly fmt: string
  readonly start: number
  /** The text around the numbers, such as "%1.%2."; empty for a level that shows nothing. */
  readonly text?: string
  /** Left and first-line indent, in points. */
  readonly indent: Pick<ParaProps, 'left' | 'first'>
  /** The paragraph style that stands for this level. */
  readonly style?: string
}

export interface Numbering {
  readonly levels: ReadonlyMap<number, NumLevel>
  /** Numbers of several levels stand together, as in "1.2.". */
  readonly ml: boolean
  /** Lists of one series count on together. */
  readonly series: object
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
    if (!base) shared.set(definition, (base = numberingOf(readLevels(definition), {})))
    numberings.set(id ?? '', withOverrides(base, list))
  }
  return numberings
}

const levelNumber = (element: Element): number => readLevelNumber(element, 'w:ilvl') ?? 0

const readLevels = (definition: Element | undefined): Map<number, NumLevel> =>
  new Map(kids(definition, 'w:lvl').map(level => [levelNumber(level), readLevel(level)]))

function readLevel(level: Element): NumLevel {
  const indent: ParaProps = {}
  readIndents(kid(kid(level, 'w:pPr'), 'w:ind'), indent)
  const fmt = value(level, 'w:numFmt') ?? 'decimal'
  const text = value(level, 'w:lvlText')
  return {
    fmt,
    start: num(kid(level, 'w:start'), 'w:val') ?? 1,
    text: fmt === 'bullet' && text?.length === 1 ? bulletOf(text, level) : text,
    indent,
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

function withOverrides(base: Numbering, list: Element): Numbering {
  const overrides = kids(list, 'w:lvlOverride')
  if (overrides.length === 0) return base
  const levels = new Map(base.levels)
  const restarts = new Map<number, number>()
  for (const override of overrides) {
    const number = levelNumber(override)
    const own = kid(override, 'w:lvl')
    const level = own ? readLevel(own) : levels.get(number)
    const start = num(kid(override, 'w:startOverride'), 'w:val')
    if (start !== undefined) restarts.set(number, start)
    if (level) levels.set(number, { ...level, start: start ?? level.start })
  }
  return numberingOf(levels, base.series, restarts)
}

function numberingOf(
  levels: ReadonlyMap<number, NumLevel>,
  series: object,
  restarts: ReadonlyMap<number, number> = new Map(),
): Numbering {
  const joined = ({ fmt, text = '' }: NumLevel) => fmt === 'decimal' && /%\d[^%]*%\d/.test(text)
  return { levels, ml: [...levels.values()].some(joined), series, restarts }
}
