// Conditional formats as elements of a sheet. The order of the list is their priority in the file.
import { addr } from '../../../formula/addresses'
import { xmlText } from '../../../office/xml-text'
import { BAR_COLOR } from '../../../workbook/rules/looks'
import { rangesOf } from '../../../workbook/rules/ranges'
import { quoted } from '../../../workbook/rules/typed-values'
import type { CfPeriod, CfRule, LaterIconSet } from '../../../workbook/tool-records'
import { argb } from '../../looks/argb'
import { rangesToFile } from '../../rule-ranges'
import type { StyleWriter } from '../looks/styles'

/** A formula in the notation of files. */
export type FileText = (formula: string) => string

/**
 * Rules on the same ranges share one block, and blocks stand in the order in which their ranges
 * first occur. The priority is the place in the whole list, later icon sets included: rules on
 * A1:A5, B1 and A1:A5 give two blocks, the first with priorities 1 and 3. Skipped rules leave a
 * gap that laterRulesXml fills with the same number, so the order holds across both elements.
 */
export function conditionsXml(rules: readonly CfRule[], styles: StyleWriter, formula: FileText): string {
  const blocks = new Map<string, string>()
  for (const [i, rule] of rules.entries())
    if (!isLater(rule))
      blocks.set(rule.sqref, (blocks.get(rule.sqref) ?? '') + ruleXml(rule, i + 1, styles, formula))
  return [...blocks]
    .map(
      ([sqref, xml]) =>
        `<conditionalFormatting sqref="${xmlText(rangesToFile(sqref))}">${xml}</conditionalFormatting>`,
    )
    .join('')
}

/**
 * Icon sets that the main format has no names for. A rule with one of them is left out by
 * conditionsXml and written by laterRulesXml, so both must go by isLater.
 */
const LATER: ReadonlySet<unknown> = new Set<LaterIconSet>(['3Stars', '3Triangles', '5Boxes'])
const isLater = ({ type, icons }: CfRule): boolean => type === 'iconSet' && LATER.has(icons)

const X14 = 'http://schemas.microsoft.com/office/spreadsheetml/2009/9/main'
const XM = 'http://schemas.microsoft.com/office/excel/2006/main'

/** Any number will do that no other rule has. */
const idOf = (place: number): string => `{00000000-0000-4000-8000-${String(place + 1).padStart(12, '0')}}`

/**
 * The extension of a sheet with what the format itself doesn't know: later icons, more of bars, and the rules of a
 * file that are told there alone.
 */
export function laterRulesXml(rules: readonly CfRule[], formula: FileText, others = ''): string {
  const block = (sqref: string, rule: string) =>
    `<x14:conditionalFormatting xmlns:xm="${XM}">${rule}<xm:sqref>${xmlText(rangesToFile(sqref))}</xm:sqref></x14:conditionalFormatting>`
  const blocks = rules.flatMap((rule, i) => {
    // Such a bar is written twice: as a usual rule by ruleXml, which holds its priority, and here
    // with what the usual rule can't say. The shared id ties the two together.
    if (rule.type === 'dataBar' && rule.later)
      return block(rule.sqref, `<x14:cfRule type="dataBar" id="${idOf(i)}">${rule.later}</x14:cfRule>`)
    if (!isLater(rule)) return []
    // Unlike in contentXml, a threshold's value is a child element here and not an attribute, and
    // its type is written unchanged.
    const thresholds = (rule.cfvo ?? []).map(({ t, v, above }) => {
      const value = v === undefined ? '' : `<xm:f>${xmlText(formula(v))}</xm:f>`
      return `<x14:cfvo type="${xmlText(t)}"${above ? ' gte="0"' : ''}>${value}</x14:cfvo>`
    })
    const icons = `<x14:iconSet iconSet="${rule.icons}"${scaleFlags(rule)}>${thresholds.join('')}</x14:iconSet>`
    return block(
      rule.sqref,
      `<x14:cfRule type="iconSet" priority="${i + 1}" id="${idOf(i)}">${icons}</x14:cfRule>`,
    )
  })
  // An empty result lets the caller leave out the extension altogether. The others are rules kept
  // from the file, and they alone are reason enough to write it.
  if (blocks.length === 0 && !others) return ''
  return `<ext uri="{78C0D931-6437-407d-A8EE-F0AAD7539E65}" xmlns:x14="${X14}"><x14:conditionalFormattings>${blocks.join('')}${others}</x14:conditionalFormattings></ext>`
}

const scaleFlags = ({ bare, reversed }: CfRule): string =>
  (bare ? ' showValue="0"' : '') + (reversed ? ' reverse="1"' : '')

function ruleXml(rule: CfRule, priority: number, styles: StyleWriter, formula: FileText): string {
  const { style = {}, look, raw } = rule
  // A differential format is asked of the style writer only if the rule has a look or some style,
  // so plain rules carry no dxfId.
  const hasFormat = look !== undefined || Object.keys(style).length > 0
  const format = hasFormat ? ` dxfId="${styles.differential(style, look)}"` : ''
  // A rule kept as the file had it gets just a new format and priority, for its place may have
  // changed. As the second rule and without a format, one that starts with cfRule and priority 7
  // loses the 7 and gets priority 2 right behind the tag's name.
  if (raw)
    return raw
      .replace(/\spriority="[^"]*"/, '')
      .replace(/^<[\w:]+/, start => `${start}${format} priority="${priority}"`)
  const attributes = [
    format,
    ` priority="${priority}"`,
    rule.stop && ' stopIfTrue="1"',
    ...ownAttributes(rule),
  ]
  const start = `<cfRule type="${xmlText(rule.type)}"${attributes.filter(Boolean).join('')}`
  // Priorities count from 1 and ids from the place, which starts at 0; priority - 1 therefore
  // gives the same id that laterRulesXml writes for this bar.
  const more =
    rule.type === 'dataBar' && rule.later
      ? `<extLst><ext uri="{B025F937-C7B1-47D3-B67F-A62EFF666E3E}" xmlns:x14="${X14}"><x14:id>${idOf(priority - 1)}</x14:id></ext></extLst>`
      : ''
  const content = contentXml(rule, formula) + more
  return content ? `${start}>${content}</cfRule>` : `${start}/>`
}

function ownAttributes(rule: CfRule): (string | false | undefined)[] {
  const { type, text = '', rank = 10 } = rule
  switch (type) {
    case 'cellIs':
      return [` operator="${xmlText(rule.op ?? 'equal')}"`]
    case 'top10':
      return [rule.percent && ' percent="1"', rule.bottom && ' bottom="1"', ` rank="${rank}"`]
    case 'aboveAverage':
      // The format takes above the average as its default, so only the opposite is told.
      return [
        rule.below && ' aboveAverage="0"',
        rule.eq && ' equalAverage="1"',
        rule.deviations !== undefined && ` stdDev="${rule.deviations}"`,
      ]
    case 'containsText':
    case 'beginsWith':
    case 'endsWith':
      return [` operator="${type}" text="${xmlText(text)}"`]
    case 'notContainsText':
      // The operator is not named like the type here, unlike in the three cases above.
      return [` operator="notContains" text="${xmlText(text)}"`]
    case 'timePeriod':
      return [` timePeriod="${xmlText(rule.period ?? 'today')}"`]
    default:
      return []
  }
}

function contentXml(rule: CfRule, formula: FileText): string {
  const { type, cfvo = [], colors = [] } = rule
  const thresholds = cfvo
    .map(({ t, v, above }) => {
      const value = v === undefined ? '' : ` val="${xmlText(formula(v))}"`
      // Files have these two in an extension only.
      const kind = t === 'autoMin' ? 'min' : t === 'autoMax' ? 'max' : t
      // The format includes the threshold itself by default; gte="0" asks for values strictly
      // above it.
      return `<cfvo type="${xmlText(kind)}"${value}${above ? ' gte="0"' : ''}/>`
    })
    .join('')
  const shades = (list: readonly string[]): string =>
    list.map(color => `<color rgb="${argb(color)}"/>`).join('')
  switch (type) {
    case 'colorScale':
      return `<colorScale>${thresholds}${shades(colors)}</colorScale>`
    case 'dataBar': {
      // A bar needs two ends, so one without thresholds runs from the smallest to the largest
      // value.
      const ends = thresholds || '<cfvo type="min"/><cfvo type="max"/>'
      const [shortest, longest] = rule.lengths ?? []
      const lengths = rule.lengths ? ` minLength="${shortest}" maxLength="${longest}"` : ''
      return `<dataBar${lengths}${scaleFlags(rule)}>${ends}${shades([colors[0] ?? BAR_COLOR])}</dataBar>`
    }
    case 'iconSet':
      return `<iconSet iconSet="${xmlText(rule.icons ?? '3TrafficLights1')}"${scaleFlags(rule)}>${thresholds}</iconSet>`
    default:
      // Formulas of the rule win, even as an empty list. Only a rule without that field gets one
      // derived from its type, and types that sameInWords doesn't know stay without.
      return (rule.f ?? sameInWords(rule))
        .map(text => `<formula>${xmlText(formula(text))}</formula>`)
        .join('')
  }
}

/**
 * The letter C standing alone is a placeholder that sameInWords replaces by the address of the
 * first cell. Times are cut off so that a moment counts as its day. Weeks start on Sunday: on a
 * Wednesday WEEKDAY gives 4, so lastWeek accepts 4 to 10 days ago, which is Saturday back to
 * Sunday.
 */
const DAY = 'ROUNDDOWN(C,0)'
/**
 * The year is compared too, or else January of any year would pass. EDATE steps over the turn of
 * the year by itself.
 */
const inMonth = (month: string): string => `AND(MONTH(C)=MONTH(${month}),YEAR(C)=YEAR(${month}))`
/** C is the first cell. */
const PERIODS: Readonly<Record<CfPeriod, string>> = {
  today: 'FLOOR(C,1)=TODAY()',
  yesterday: 'FLOOR(C,1)=TODAY()-1',
  tomorrow: 'FLOOR(C,1)=TODAY()+1',
  last7Days: 'AND(TODAY()-FLOOR(C,1)<=6,FLOOR(C,1)<=TODAY())',
  lastWeek: `AND(TODAY()-${DAY}>=WEEKDAY(TODAY()),TODAY()-${DAY}<WEEKDAY(TODAY())+7)`,
  thisWeek: `AND(TODAY()-${DAY}<=WEEKDAY(TODAY())-1,${DAY}-TODAY()<=7-WEEKDAY(TODAY()))`,
  nextWeek: `AND(${DAY}-TODAY()>7-WEEKDAY(TODAY()),${DAY}-TODAY()<15-WEEKDAY(TODAY()))`,
  lastMonth: inMonth('EDATE(TODAY(),-1)'),
  thisMonth: inMonth('TODAY()'),
  nextMonth: inMonth('EDATE(TODAY(),1)'),
}

/** Some programs go by the formula alone. */
function sameInWords({ type, sqref, text = '', period = 'today' }: CfRule): string[] {
  // The formula is written for the top left cell of the first range, and programs shift it for the
  // others. Blanks on B2:B9 give LEN(TRIM(B2))=0.
  const first = rangesOf(sqref)[0]
  const cell = first ? addr(first.r1, first.c1) : 'A1'
  const wanted = quoted(text)
  const formulas: Partial<Record<CfRule['type'], string>> = {
    containsText: `NOT(ISERROR(SEARCH(${wanted},${cell})))`,
    notContainsText: `ISERROR(SEARCH(${wanted},${cell}))`,
    beginsWith: `LEFT(${cell},LEN(${wanted}))=${wanted}`,
    endsWith: `RIGHT(${cell},LEN(${wanted}))=${wanted}`,
    containsBlanks: `LEN(TRIM(${cell}))=0`,
    notContainsBlanks: `LEN(TRIM(${cell}))>0`,
    containsErrors: `ISERROR(${cell})`,
    notContainsErrors: `NOT(ISERROR(${cell}))`,
    timePeriod: PERIODS[period]?.replace(/\bC\b/g, cell),
  }
  const formula = formulas[type]
  return formula ? [formula] : []
}
