// The rows of the menu for borders draw the lines that they put around cells.
import { svgIcon } from '../../shell/ui/icons'
import type { BorderPreset } from '../../workbook/areas/styles'

const GRID = '<path class="o" stroke-dasharray="1.5 2.5" d="M4 4h16v16H4zM12 4v16M4 12h16"/>'

const LINES: Readonly<Record<BorderPreset, string>> = {
  all: '<path d="M4 4h16v16H4zM12 4v16M4 12h16"/>',
  outline: '<path d="M4 4h16v16H4z"/>',
  thick: '<path class="w" d="M4 4h16v16H4z"/>',
  bottom: '<path class="w" d="M4 20h16"/>',
  dbottom: '<path d="M4 18h16M4 21h16"/>',
  top: '<path class="w" d="M4 4h16"/>',
  left: '<path class="w" d="M4 4v16"/>',
  right: '<path class="w" d="M20 4v16"/>',
  none: '',
}

export const borderPicture = (preset: BorderPreset): string => svgIcon(GRID + LINES[preset])
