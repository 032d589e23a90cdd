// Texts whose parts look different, as long as they are those of their file: the 3 of 10³ must not read as 103.
import { attributeOf, tagsIn, unescaped } from '../../../../office/tags'
import { esc } from '../../../../shell/base/dom'
import { safeColor } from '../../../../shell/safe/colours'
import { fontStack } from '../../../../shell/ui/fonts'
import { partsOf } from '../../../../workbook/luggage/text-parts'
import type { CellRecord } from '../../../../workbook/workbook'

/**
 * Keyed by the record itself, so an entry can go when its cell's record does.
 */
const known = new WeakMap<object, string>()

/** Undefined for a text that looks the same all through. */
export function partsMarkup(cell: CellRecord): string | undefined {
  const { r } = cell
  // Asked at every call, before the cache: the markup belongs to the record and knows nothing of a
  // later change to the cell.
  const xml = r && partsOf(cell)
  if (!xml) return undefined
  let markup = known.get(r)
  // An empty markup is kept too, so a text without parts isn't searched again.
  if (markup === undefined) {
    markup = [...xml.matchAll(/<r>([\s\S]*?)<\/r>/g)].map(([, part = '']) => partMarkup(part)).join('')
    known.set(r, markup)
  }
  return markup || undefined
}

function partMarkup(part: string): string {
  const [look = '', properties = ''] = /<rPr>([\s\S]*?)<\/rPr>/.exec(part) ?? []
  // The properties are taken out first, so that only what is left of the part is searched for its
  // text.
  const written = /<t(?:\s[^>]*)?>([\s\S]*?)<\/t>/.exec(part.replace(look, ''))?.[1] ?? ''
  // Escaping comes last: `_x003C_` turns into `<` only here, and has to reach the page as text.
  const text = esc(
    unescaped(written).replace(/_x([\da-f]{4})_/gi, (_, code: string) =>
      String.fromCharCode(Number.parseInt(code, 16)),
    ),
  )
  // The declarations can hold a font name from the file, and stand inside a quoted attribute.
  return look ? `<span style="${esc(lookCss(properties))}">${text}</span>` : text
}

/** A part that says anything of its font says all of it. */
function lookCss(properties: string): string {
  const said = new Map([...tagsIn(properties)].map(({ name, attributes }) => [name, attributes]))
  const value = (name: string): string | undefined => attributeOf(said.get(name) ?? '', 'val')
  // A tag without a value is on: `<b/>` is bold, `<b val="0"/>` isn't.
  const isOn = (name: string): boolean => said.has(name) && !/^(?:0|false|none)$/.test(value(name) ?? '')
  // Eight digits begin with the alpha, which is dropped: FFFF0000 becomes FF0000.
  const rgb = attributeOf(said.get('color') ?? '', 'rgb')?.slice(-6)
  // A missing size becomes NaN, which fails `size > 0` below and leaves the declaration out.
  const [color, size, font, raised] = [
    safeColor(rgb && `#${rgb}`),
    Number(value('sz')),
    value('rFont'),
    value('vertAlign'),
  ]
  // Both lines go into one declaration, as a second `text-decoration` would replace the first.
  const lines = [isOn('u') && 'underline', isOn('strike') && 'line-through'].filter(Boolean)
  return [
    `font-weight:${isOn('b') ? 700 : 400}`,
    `font-style:${isOn('i') ? 'italic' : 'normal'}`,
    lines.length > 0 && `text-decoration:${lines.join(' ')}`,
    color && `color:${color}`,
    font && `font-family:${fontStack(font)}`,
    size > 0 && `font-size:${Math.min(size, 409) * (raised?.endsWith('script') ? 0.65 : 1)}pt`,
    raised === 'superscript' && 'vertical-align:super;line-height:0',
    raised === 'subscript' && 'vertical-align:sub;line-height:0',
  ]
    .filter(Boolean)
    .join(';')
}
