// Which objects of a sheet are pictures, and where they stand.
import { EMU_PER_PX } from '../../office/units'
import type { Geometry } from '../places/geometry'
import type { CellArea, SheetModel } from '../workbook'
import type { Corner, SheetObject } from './luggage'

export interface PlacedPicture {
  /** The place of the picture's part among the kept ones. */
  part: number
  /** What it shows, in the words of its file. */
  text: string
  /** In px of the drawn sheet. */
  rect: { x: number; y: number; w: number; h: number }
}

const number = (xml: string, pattern: RegExp): number => Number(pattern.exec(xml)?.[1] ?? 0) / EMU_PER_PX

/** Also those in hidden rows and columns, without any size then. */
export function picturesOn({ luggage }: SheetModel, geometry: Geometry): PlacedPicture[] {
  return (luggage?.objects ?? []).flatMap((object): PlacedPicture[] => {
    const { xml, links = [], from } = object
    const id = /<(?:\w+:)?pic>[\s\S]*?\sr:embed="([^"]*)"/.exec(xml)?.[1]
    const part = links.find(link => link.id === id)?.to
    if (typeof part !== 'number' || !from) return []
    const start = pointOf(object, 'from', from, geometry)
    const end = object.to && pointOf(object, 'to', object.to, geometry)
    const size = end
      ? { w: end.x - start.x, h: end.y - start.y }
      : { w: number(xml, /<xdr:ext cx="(\d+)"/), h: number(xml, /<xdr:ext cx="\d+" cy="(\d+)"/) }
    const text = /<(?:\w+:)?cNvPr\s[^>]*?\sdescr="([^"]*)"/.exec(xml)?.[1] ?? ''
    return [{ part, text, rect: { ...start, ...size } }]
  })
}

/** The cells that pictures cover. */
export const pictureAreas = ({ luggage }: SheetModel): CellArea[] =>
  (luggage?.objects ?? []).flatMap(({ xml, from, to }) =>
    from && to && /<(?:\w+:)?pic>/.test(xml) ? [{ r1: from.r, c1: from.c, r2: to.r, c2: to.c }] : [],
  )

function pointOf(
  { xml }: SheetObject,
  name: 'from' | 'to',
  { r, c }: Corner,
  { rows, cols, x, y }: Geometry,
): { x: number; y: number } {
  const marker = new RegExp(`<(?:\\w+:)?${name}>([\\s\\S]*?)</(?:\\w+:)?${name}>`).exec(xml)?.[1] ?? ''
  const [right, down] = [number(marker, /colOff>(-?\d+)/), number(marker, /rowOff>(-?\d+)/)]
  return { x: x(c) + Math.min(right, cols.size(c)), y: y(r) + Math.min(down, rows.size(r)) }
}
