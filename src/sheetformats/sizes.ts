// Column widths and row heights. Files count widths in characters of 7 px, with some pixels around them, and
// heights in points.

export const widthToPx = (width: number): number => Math.trunc(7 * width + 0.4921875)
export const pxToWidth = (px: number): number => Math.trunc((px / 7) * 256) / 256
export const pointsToPx = (points: number): number => Math.round((points * 4) / 3)
export const pxToPoints = (px: number): number => px * 0.75
