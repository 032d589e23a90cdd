// The texts of all cells, each written once.
import { XML_DECLARATION, xmlText } from '../../../office/xml-text'
import type { PackedContent } from '../../../shell/zip/packer'
import type { GrowingEntry } from '../../../shell/zip/packing'

/** The longest text that a cell of a workbook file may hold. */
export const LONGEST_TEXT = 32_767

export interface SharedStrings {
  /** `xml` tells how the parts of the text look. */
  of(text: string, xml?: string): number
  /** To be called when no text comes any more. */
  end(): Promise<PackedContent>
}

/** What no text of a cell begins with. */
const IN_PARTS = '\0<r>\0'

export function sharedStrings(part: GrowingEntry): SharedStrings {
  const numbers = new Map<string, number>()
  let uses = 0
  return {
    of(text, xml) {
      uses++
      const key = xml === undefined ? text : IN_PARTS + xml
      const known = numbers.get(key)
      if (known !== undefined) return known
      numbers.set(key, numbers.size)
      part.add(`<si>${xml ?? textXml(text)}</si>`)
      return numbers.size - 1
    },
    end() {
      part.add('</sst>')
      return part.end(
        `${XML_DECLARATION}<sst xmlns="http://schemas.openxmlformats.org/spreadsheetml/2006/main" count="${uses}" uniqueCount="${numbers.size}">`,
      )
    },
  }
}

/** A text as it stands: white space counts, and signs that XML can't hold have a form of their own. */
export function textXml(text: string): string {
  const plain = cellText(text)
  return /^\s|\s$|\n|\s\s/.test(text) ? `<t xml:space="preserve">${plain}</t>` : `<t>${plain}</t>`
}

/** "_x000D_" stands for a sign, so whoever wrote these very letters gets the first of them written so. */
export const cellText = (text: string): string =>
  xmlText(
    text
      .replace(/_(?=x[\da-f]{4}_)/gi, '_x005F_')
      .replace(
        /[\0-\x08\x0b-\x1f\ufffe\uffff]/g,
        sign => `_x${sign.charCodeAt(0).toString(16).toUpperCase().padStart(4, '0')}_`,
      ),
  )
