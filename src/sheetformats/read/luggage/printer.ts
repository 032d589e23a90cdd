// What a file says of one printer: trays, both sides of the paper, a size that only it knows. It goes along for as long as the
// page is set up as it was.
import type { PartKeeper } from '../../../office/package/kept-parts'
import { attr, kid } from '../../../office/xml'
import type { Luggage } from '../../../workbook/luggage/luggage'
import type { SheetPrintSettings } from '../../../workbook/tool-records'

/** What printers are told of a page, too. */
export const pageText = ({ land = false, paper = 9 }: SheetPrintSettings = {}): string =>
  `${land ? 'landscape' : 'portrait'} ${paper}`

export function readPrinter(
  part: string,
  root: Element | undefined,
  keeper: PartKeeper,
  print: SheetPrintSettings | undefined,
): Pick<Luggage, 'printer'> {
  const setup = kid(root, 'pageSetup')
  const id = attr(setup, 'r:id')
  const links = id ? keeper.links(part, (_, own) => own === id) : []
  const size = Object.fromEntries(
    ['paperHeight', 'paperWidth'].flatMap(name => {
      const value = attr(setup, name)
      return value ? [[name, value]] : []
    }),
  )
  if (links.length === 0 && Object.keys(size).length === 0) return {}
  return { printer: { of: pageText(print), links, size } }
}
