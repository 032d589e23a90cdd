// Pictures, shapes and the like, back over the cells that they lay on.
import type { Corner, SheetObject } from '../../../workbook/luggage/luggage'
import { withIds } from './attributes'

export const objectXml = (object: SheetObject, ids: ReadonlyMap<string, string>): string =>
  withIds(withCorners(object.xml, object), ids)

/** The XML with the corners where the object stands now. */
export const withCorners = (xml: string, { from, to }: Pick<SheetObject, 'from' | 'to'>): string =>
  withCorner(withCorner(xml, 'from', from), 'to', to)

function withCorner(xml: string, name: 'from' | 'to', corner: Corner | undefined): string {
  if (!corner) return xml
  return xml.replace(new RegExp(`<((?:\\w+:)?${name})>[\\s\\S]*?</\\1>`, 'g'), marker =>
    marker
      .replace(/(<(?:\w+:)?row>)[^<]*/, (_, start: string) => start + corner.r)
      .replace(/(<(?:\w+:)?col>)[^<]*/, (_, start: string) => start + corner.c),
  )
}
