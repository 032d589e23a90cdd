// Numbers as people write them in cells: "1 250,5", "1,250.50", "5 000 soʻm", "15%".

const UNIT = /(so[ʻʼ'`‘’]m|sum|uzs|[$€₽%])$/i

/** The number that a cell holds; undefined when it holds anything else. */
export function cellNumber(text: string): number | undefined {
  const number = text.replace(/\s/g, '').replace(UNIT, '')
  if (!/^-?[\d.,]*\d[\d.,]*$/.test(number)) return undefined
  const grouped = number.includes('.') || /,\d{3}(,|$)/.test(number)
  const decimalComma = /,\d{1,2}$/.test(number) || (number.includes(',') && !grouped)
  if (decimalComma) return Number.parseFloat(number.replaceAll('.', '').replace(',', '.'))
  // Two points can't both be the decimal one.
  const groups = /\..*\./.test(number) ? /[.,]/g : /,/g
  return Number.parseFloat(number.replace(groups, ''))
}

/** How many decimals a number is written with. */
export const decimalsOf = (text: string): number => /[.,](\d+)$/.exec(text.trim())?.[1]?.length ?? 0
