// How the sheets of an OpenDocument spreadsheet are looked at, which its settings say.
import { attributeOf, unescaped } from '../../../office/tags'
import type { SheetSource } from '../source'

const SHEETS =
  /<config:config-item-map-named(?=[^>]*"Tables")[^>]*>([\s\S]*?)<\/config:config-item-map-named>/
const SHEET = /<config:config-item-map-entry(\s[^>]*)>([\s\S]*?)<\/config:config-item-map-entry>/g
const ITEM = /<config:config-item(\s[^>]*)>([^<]*)</g
/** A sheet may also be split into parts that both move. */
const FROZEN = '2'

/** By the names of the sheets. */
export function readViews(settings: string): Map<string, Pick<SheetSource, 'frozen' | 'gridOff'>> {
  const views = new Map<string, Pick<SheetSource, 'frozen' | 'gridOff'>>()
  for (const [, attributes = '', content = ''] of (SHEETS.exec(settings)?.[1] ?? '').matchAll(SHEET)) {
    const items = new Map(
      Array.from(content.matchAll(ITEM), ([, said = '', value = '']) => [
        attributeOf(said, 'name'),
        unescaped(value),
      ]),
    )
    const fixed = (way: string): number =>
      items.get(`${way}SplitMode`) === FROZEN ? Number(items.get(`${way}SplitPosition`)) || 0 : 0
    views.set(attributeOf(attributes, 'name') ?? '', {
      frozen: [fixed('Vertical'), fixed('Horizontal')],
      ...(items.get('ShowGrid') === 'false' && { gridOff: true }),
    })
  }
  return views
}
