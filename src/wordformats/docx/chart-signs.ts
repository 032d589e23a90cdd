// A chart is shown as a drawing, and goes back to a file as the chart that it was. The drawing names it by a checksum:
// names of parts are alike in many files, and drawings are copied from one document to another.
import type { OfficePackage, Relationships } from '../../office/package/package'
import { crc32 } from '../../shell/zip/crc32'

export const signOfChart = (part: Uint8Array): string => crc32(part).toString(16)

/** The chart parts that a text refers to, by their signs. */
export function chartsOf(office: OfficePackage, relationships: Relationships): Map<string, string> {
  const charts = new Map<string, string>()
  for (const { type, target, external } of relationships.values()) {
    const bytes = type === 'chart' && !external ? office.bytes(target) : undefined
    if (bytes) charts.set(signOfChart(bytes), target)
  }
  return charts
}
