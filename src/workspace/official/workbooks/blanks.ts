// What many forms have in common: the narrow blank of a date, and rows that bear their numbers.

/** Narrower than that of a letter; its "yil" or "y." stands in the text. */
export const DATE = '«{3}» {8} 20{2}'

/** The numbers from 1 on, as cells hold them. */
export const countTo = (last: number): string[] => Array.from({ length: last }, (_, at) => String(at + 1))
