// How a sheet is printed, as other programs read it.
import { MAXC, MAXR, sheetPrefix } from '../../formula/addresses'
import { xmlText } from '../../office/xml-text'
import { columnWidth } from '../../workbook/cells'
import type { Evaluation } from '../../workbook/evaluation/evaluation'
import type { Luggage } from '../../workbook/luggage/luggage'
import { type Paper, PX_PER_INCH, paperOf } from '../../workbook/print/paper'
import { printedSheet } from '../../workbook/print/printed-part'
import type { PageTexts, SheetPrintSettings } from '../../workbook/tool-records'
import type { SheetModel } from '../../workbook/workbook'
import type { SheetElements } from '../sheet-elements'
import type { Definition } from './definitions'

/**
 * One page across and, with 0 for the height, as many down as the rows need.
 */
const ACROSS = { fit: true, fitW: 1, fitH: 0 }

/** The settings of a sheet, with what is decided here by itself and elsewhere has to be said. */
export function filePrint(
  sheet: SheetModel,
  si: number,
  evaluation: Evaluation,
  isPlain = false,
): SheetPrintSettings {
  // Settings of the sheet's own win. What they leave open is filled in below, since other programs
  // would choose differently there.
  const own = sheet.print ?? {}
  if (Object.keys(own).length > 0) {
    if (sheet.luggage?.upright) return own
    // A single choice of scale, fit, orientation or margins is enough to stop the fitting to one
    // page across.
    const isFitted = !own.fit && !own.scale && own.land === undefined && !own.margins
    // The plan is asked only while no orientation is chosen, so a chosen portrait (false) stays.
    const lies = own.land === undefined && printedSheet(sheet, si, evaluation)?.plan.paper.land
    return {
      ...own,
      margins: own.margins ?? inches(paperOf(own, false)),
      ...(isFitted && ACROSS),
      ...(lies && { land: true }),
    }
  }
  if (isPlain || sheet.luggage?.plainPrint) return {}
  // Summing widths spares most of the work: columns that fit the upright page, with no charts
  // beside them, need no plan and no settings.
  const { room } = paperOf({}, false)
  let width = 0
  for (let c = 0; c < evaluation.extent(si).cols; c++) width += columnWidth(sheet, c)
  if (width <= room.w && sheet.charts.length === 0) return {}
  const plan = printedSheet(sheet, si, evaluation)?.plan
  // A plan at full size on an upright page says nothing that has to be written.
  if (!plan || (plan.scale === 1 && !plan.paper.land)) return {}
  return { ...ACROSS, land: plan.paper.land, margins: inches(plan.paper) }
}

/**
 * Pixels become inches with two decimals: a side of 0.756 times PX_PER_INCH gives 0.76.
 */
const inches = ({ margins }: Paper): NonNullable<SheetPrintSettings['margins']> =>
  Object.fromEntries(
    Object.entries(margins).map(([side, px]) => [side, Math.round((px / PX_PER_INCH) * 100) / 100]),
  )

export function printElements(settings: SheetPrintSettings, luggage: Luggage = {}): SheetElements {
  const { land, paper, fit, fitW, fitH, scale, margins, grid, hc, heads, header, footer } = settings
  // A scale of the file that counts no longer isn't left to come back.
  const own = fit ? undefined : (scale ?? (luggage.attributes?.pageSetup?.scale && 100))
  // Without settings, page elements appear only for what the luggage calls for: default margins,
  // or a scale of 100 over an earlier one.
  if (Object.keys(settings).length === 0)
    return {
      ...(luggage.plainPrint && { pageMargins: marginsXml({}) }),
      ...(own && { pageSetup: `<pageSetup scale="${own}"/>` }),
    }
  const options = [grid && 'gridLines="1"', heads && 'headings="1"', hc && 'horizontalCentered="1"']
  // Parts that don't apply are falsy and get filtered out. The scale is held within 10 to 400, so
  // 5 becomes 10 and 87.6 becomes 88. An orientation of false still writes portrait; only
  // undefined leaves it out.
  const setup = [
    (paper || !luggage.anyPaper) && `paperSize="${paper || 9}"`,
    own && `scale="${Math.round(Math.min(400, Math.max(10, own)))}"`,
    fit && `fitToWidth="${fitW ?? 1}" fitToHeight="${fitH ?? 0}"`,
    land !== undefined && `orientation="${land ? 'landscape' : 'portrait'}"`,
  ]
  // The format wants the header before the footer.
  const texts = textsXml('oddHeader', header) + textsXml('oddFooter', footer)
  return {
    ...(options.some(Boolean) && { printOptions: `<printOptions ${options.filter(Boolean).join(' ')}/>` }),
    pageMargins: marginsXml(margins),
    ...(setup.some(Boolean) && { pageSetup: `<pageSetup ${setup.filter(Boolean).join(' ')}/>` }),
    ...(texts && { headerFooter: `<headerFooter>${texts}</headerFooter>` }),
  }
}

/**
 * Defaults, in inches, replace only undefined sides, so a margin of 0 stays 0. The element must
 * have all six attributes.
 */
function marginsXml(margins: SheetPrintSettings['margins'] = {}): string {
  const { left = 0.7, right = 0.7, top = 0.75, bottom = 0.75, header = 0.3, footer = 0.3 } = margins
  return `<pageMargins left="${left}" right="${right}" top="${top}" bottom="${bottom}" header="${header}" footer="${footer}"/>`
}

/**
 * The codes &L, &C and &R begin the left, centre and right sections. Escaping comes after joining,
 * so the codes' own ampersands are escaped too.
 */
function textsXml(name: string, { l, c, r }: PageTexts = {}): string {
  const parts = [l && `&L${l}`, c && `&C${c}`, r && `&R${r}`].filter(Boolean)
  return parts.length > 0 ? `<${name}>${xmlText(parts.join(''))}</${name}>` : ''
}

/** The print area and the repeated rows are names of the sheet. */
export function printDefinitions(
  { area, titleRows }: SheetPrintSettings,
  sheet: string,
  index: number,
  { areas = '', columns }: NonNullable<Luggage['printed']> = {},
): Definition[] {
  const prefix = sheetPrefix(sheet)
  // With areas "A1:B5 D1:E5", an area of A1:B5 still brings both back, while A1:C9 stands alone.
  const all = areas.split(' ')
  const defined = (name: string, places: readonly (string | undefined)[]): Definition[] => {
    // Each run of capitals or digits gets a dollar sign: A1:C10 becomes $A$1:$C$10, and rows 1:3
    // become $1:$3. Empty places drop out, and a name without any isn't defined.
    const refs = places.flatMap(place => (place ? prefix + place.replace(/[A-Z]+|\d+/g, '$$$&') : []))
    return refs.length > 0 ? [{ name, ref: refs.join(','), sheet: index }] : []
  }
  return [
    // Whoever has chosen another part means that one alone.
    ...defined('_xlnm.Print_Area', all[0] === area ? all : [area]),
    ...defined('_xlnm.Print_Titles', [columns, titleRows]),
  ]
}

/** Pages that begin by hand. */
export function breakElements({ breakR, breakC }: SheetModel): SheetElements {
  // Keys that are whole numbers come out of Object.keys in ascending order, so the breaks need no
  // sorting. All are marked as manual, which is why both counts agree.
  const element = (name: string, places: object = {}, end: number): string => {
    const breaks = Object.keys(places).map(place => `<brk id="${place}" max="${end}" man="1"/>`)
    const count = breaks.length
    return count ? `<${name} count="${count}" manualBreakCount="${count}">${breaks.join('')}</${name}>` : ''
  }
  // A row break runs across to the last column, and a column break down to the last row, hence the
  // crossed limits.
  return { rowBreaks: element('rowBreaks', breakR, MAXC), colBreaks: element('colBreaks', breakC, MAXR) }
}
