// Pictures, shapes and the like, back over the cells that they lay on.
import type { Corner, SheetObject } from '../../../workbook/luggage/luggage'
import { withIds } from './attributes'

export function objectXml({ xml, from, to }: SheetObject, ids: ReadonlyMap<string, string>): string {
  return withIds(withCorner(withCorner(xml, 'from', from), 'to', to), ids)
}

function withCorner(xml: string, name: 'from' | 'to', corner: Corner | undefined): string {
  if (!corner) return xml
  return xml.replace(new RegExp(`<((?:\\w+:)?${name})>[\\s\\S]*?</\\1>`, 'g'), marker =>
    marker
      .replace(/(<(?:\w+:)?row>)[^<]*/, (_, start: string) => start + corner.r)
      .replace(/(<(?:\w+:)?col>)[^<]*/, (_, start: string) => start + corner.c),
  )
}
