// Another title over a chart that is otherwise the one that was read: the rest of it stays in the words of its file.
import { type ChartModel, chartText } from '../../../charts/chart-model'
import { titleXml } from '../../../charts/files/write-chart'
import { xmlText } from '../../../office/xml-text'
import { isFormula } from '../../../workbook/cells'

const besideTitle = ({ title: _, noTitle: _no, ...chart }: ChartModel): string =>
  chartText(chart as ChartModel)

/** What is written into the chart has these prefixes. */
const USUAL = /<c:chartSpace\s[^>]*\sxmlns:a="[^>]*>[\s\S]*?<c:chart>/

/** Whether nothing but the title is new. One that comes from a cell is written with all the rest. */
export const isRetitled = (chart: ChartModel, xml: string): boolean =>
  chart.file !== undefined &&
  USUAL.test(xml) &&
  !isFormula(chart.title) &&
  besideTitle(chart) === besideTitle(JSON.parse(chart.file.of) as ChartModel)

const TITLE =
  /(<c:chart>\s*)(<c:title>[\s\S]*?<\/c:title>\s*|<c:title\s*\/>\s*)?(?:<c:autoTitleDeleted\s[^>]*\/>)?/

/** `shown` is what stands over the chart: without a title that may be the name of its only series. */
export const withTitle = (xml: string, title: string | undefined, shown: string): string =>
  xml.replace(TITLE, (_, start: string, before = '') => {
    const element = title || shown ? newTitle(before, title ?? '') : ''
    return `${start}${element}<c:autoTitleDeleted val="${element ? 0 : 1}"/>`
  })

/** The letters look as those of the title before. */
function newTitle(before: string, text: string): string {
  const frame = before.replace(/<c:(tx|txPr)>[\s\S]*?<\/c:\1>/g, '')
  if (!text || !frame.startsWith('<c:title>')) return titleXml(text)
  const look = (name: string, usual = ''): string =>
    new RegExp(`<a:${name}(?:\\s[^>]*)?(?:/>|>[\\s\\S]*?</a:${name}>)`).exec(before)?.[0] ?? usual
  const lines = text
    .split('\n')
    .map(line => `<a:p>${look('pPr')}<a:r>${look('rPr')}<a:t>${xmlText(line)}</a:t></a:r></a:p>`)
  const rich = `<c:rich>${look('bodyPr', '<a:bodyPr/>')}<a:lstStyle/>${lines.join('')}</c:rich>`
  return frame.replace('<c:title>', () => `<c:title><c:tx>${rich}</c:tx>`)
}
