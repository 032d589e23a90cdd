// The lines around a cell as workbook files have them.

export interface CellLine {
  side: 'left' | 'right' | 'top' | 'bottom' | 'diagonal'
  /** As in files: "thin", "dashed"; empty for none. */
  style: string
  /** "#rrggbb"; undefined for the automatic one. */
  color?: string
}

/** What a sheet draws and writes by itself. */
const PLAIN = new Set(['', 'thin', 'medium', 'double'])

export const isPlainLine = ({ side, style, color = '#000000' }: CellLine): boolean =>
  !style || (side !== 'diagonal' && PLAIN.has(style) && color === '#000000')

export const colorXml = (name: string, color: string | undefined): string =>
  color ? `<${name} rgb="FF${color.slice(1).toUpperCase()}"/>` : `<${name} auto="1"/>`

/** The lines come in the order of their sides above; `attributes` say which way diagonal ones go. */
export const linesXml = (lines: readonly CellLine[], attributes = ''): string =>
  `<border${attributes}>${lines
    .map(({ side, style, color }) =>
      style ? `<${side} style="${style}">${colorXml('color', color)}</${side}>` : `<${side}/>`,
    )
    .join('')}</border>`
