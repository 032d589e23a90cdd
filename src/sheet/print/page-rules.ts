// The papers of a print as rules of a style sheet.
import { MM_PER_INCH } from '../../office/paper-sizes'
import { type Paper, PX_PER_INCH } from '../../workbook/print/paper'

/** The first paper holds for all pages that name no other. */
export const pageRules = (papers: readonly Paper[]): string =>
  papers
    .map(({ w, h: high }, kind) => {
      const [width, height] = [w, high].map(
        px => `${Math.round((px / PX_PER_INCH) * MM_PER_INCH * 10) / 10}mm`,
      )
      const size = `{ size: ${width} ${height}; margin: 0 }`
      return kind === 0
        ? `@page ${size}`
        : `@page paper-${kind} ${size} .paper-${kind} { page: paper-${kind} }`
    })
    .join('\n')
