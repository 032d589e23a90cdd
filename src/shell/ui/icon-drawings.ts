// The drawings of the icons on a 24 × 24 grid. Strokes only; widths come from the style sheet.
export const drawings: Record<string, string> = {
  caret: '<path d="m8 10 4 4 4-4"/>',
}
