// What formulas that were filled down a column have in common: everything but the rows of their cells. Whoever has looked
// through one of them knows them all.

const ROWS = /(?<![\w.$])(\$?[A-Z]{1,3}\$?)\d{1,6}(?![\w(.])/g

/** The formula without the rows of its cells. Names, functions and numbers stay. */
export const shapeOf = (formula: string): string => formula.replace(ROWS, '$1')
