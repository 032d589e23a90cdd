// The defined names of a file: those of the workbook, and those by which programs know what belongs to a sheet.
import { xmlText } from '../../office/xml-text'

export interface Definition {
  name: string
  /** A formula as files have it. */
  ref: string
  /** The place of the sheet that it belongs to. */
  sheet?: number
  comment?: string
  attributes?: Record<string, string>
}

export const definitionsXml = (definitions: readonly Definition[]): string =>
  definitions.length === 0 ? '' : `<definedNames>${definitions.map(xml).join('')}</definedNames>`

function xml({ name, ref, sheet, comment, attributes: others = {} }: Definition): string {
  const attributes = [
    `name="${xmlText(name)}"`,
    comment && `comment="${xmlText(comment.slice(0, 255))}"`,
    ...Object.entries(others).map(([key, value]) => `${key}="${xmlText(value)}"`),
    sheet !== undefined && `localSheetId="${sheet}"`,
  ]
  return `<definedName ${attributes.filter(Boolean).join(' ')}>${xmlText(ref)}</definedName>`
}
