// Masters lend their slides colours, backgrounds, text styles and shapes. A slide may have a master for titles, which
// names the main master in its turn: from that one come the text styles.
import type { Bytes } from '../../office/binary/bytes'
import { childOf, type DrawingRecord, recordsIn } from '../../office/binary/drawing/records'
import { listedParts, MASTERS, type Presentation } from './parts'
import { type CharacterSet, type LevelStyle, type ParagraphSet, readLevels } from './text/text-sets'

export interface Master {
  readonly record: DrawingRecord
  readonly main: DrawingRecord
}

const [SLIDE_HEAD, SCHEME, STYLES, ENVIRONMENT] = [0x03ef, 0x07f0, 0x0fa3, 0x03f2]

export interface SlideHead {
  /** It is laid out as the first slide of a talk. */
  readonly isTitle: boolean
  readonly master: number
  readonly showsMaster: boolean
  readonly ownColours: boolean
  readonly ownBackground: boolean
}

export function headOf(bytes: Bytes, slide: DrawingRecord): SlideHead {
  const head = childOf(bytes, slide, SLIDE_HEAD)
  const flags = head ? bytes.u16(head.from + 20) : 0
  return {
    isTitle: head !== undefined && bytes.u32(head.from) === 0,
    master: head ? bytes.u32(head.from + 12) : 0,
    showsMaster: (flags & 1) !== 0,
    ownColours: !(flags & 2),
    ownBackground: !(flags & 4),
  }
}

export interface Masters {
  of(identity: number): Master | undefined
}

export function readMasters(presentation: Presentation): Masters {
  const { bytes } = presentation
  const parts = listedParts(presentation, MASTERS)
  const find = (identity: number) => parts.find(part => part.identity === identity)?.record
  return {
    of(identity) {
      const record = find(identity) ?? parts[0]?.record
      return record && { record, main: find(headOf(bytes, record).master) ?? record }
    },
  }
}

/** Eight colours: background, text, shadow, title, fill, and three accents. */
export function schemeOf(bytes: Bytes, part: DrawingRecord): string[] | undefined {
  const scheme = recordsIn(bytes, part.from, part.to).find(
    ({ type, instance }) => type === SCHEME && instance === 1,
  )
  return scheme && Array.from({ length: 8 }, (_, index) => rgbAt(bytes, scheme.from + index * 4))
}

const rgbAt = (bytes: Bytes, at: number): string =>
  `#${[0, 1, 2]
    .map(part =>
      bytes
        .u8(at + part)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`

/**
 * The looks of a kind of text at a level, before anything of its own. Text outside placeholders looks as the
 * document says, whatever its master holds for it.
 */
export type TextStyles = (
  kind: number,
  level: number,
) => { paragraph: ParagraphSet; characters: CharacterSet }

const OTHER = 4
/** Kinds that look like others where their own style says nothing. */
const BASES = new Map([
  [5, 1],
  [7, 1],
  [8, 1],
  [6, 0],
])

const known = new WeakMap<DrawingRecord, TextStyles>()

export function textStyles({ bytes, document }: Presentation, main: DrawingRecord | undefined): TextStyles {
  const cached = main && known.get(main)
  if (cached) return cached
  const read = (part: DrawingRecord | undefined): Map<number, LevelStyle[]> =>
    new Map(
      (part ? recordsIn(bytes, part.from, part.to) : [])
        .filter(({ type }) => type === STYLES)
        .map(({ instance, from, to }) => [instance, readLevels(bytes, from, to, instance)]),
    )
  const common = read(childOf(bytes, document, ENVIRONMENT))
  const own = read(main)
  const styles: TextStyles = (kind, level) => {
    const sources =
      kind === OTHER
        ? [own.get(OTHER), common.get(OTHER)]
        : [common.get(OTHER), own.get(BASES.get(kind) ?? -1), own.get(kind)]
    const layers = sources.map(levels => levels?.[level])
    return {
      paragraph: Object.assign({}, ...layers.map(layer => layer?.paragraph)),
      characters: Object.assign({}, ...layers.map(layer => layer?.characters)),
    }
  }
  if (main) known.set(main, styles)
  return styles
}

const [FONTS, FONT] = [0x07d5, 0x0fb7]

export interface Fonts {
  readonly names: ReadonlyMap<number, string>
  /** Those that have signs where others have letters. */
  readonly signs: ReadonlySet<number>
}

const SYMBOLS = 2

export function readFonts({ bytes, document }: Presentation): Fonts {
  const list = childOf(bytes, childOf(bytes, document, ENVIRONMENT), FONTS)
  const fonts = (list ? recordsIn(bytes, list.from, list.to) : []).filter(({ type }) => type === FONT)
  return {
    names: new Map(fonts.map(({ instance, from }) => [instance, bytes.text(from, 32).split('\0')[0] ?? ''])),
    signs: new Set(
      fonts.flatMap(({ instance, from }) => (bytes.u8(from + 64) === SYMBOLS ? [instance] : [])),
    ),
  }
}
