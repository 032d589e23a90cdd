// Notes and controls are drawn in an old language for drawings, whose line breaks some programs leave open.
import type { OfficePackage } from '../../office/package/package'
import { parseXml } from '../../office/parse-xml'

export function oldShapes(office: OfficePackage, part: string): Element | undefined {
  const text = office.text(part)
  return text?.includes('<br>') ? parseXml(text.replaceAll('<br>', '<br/>')) : office.xml(part)
}
