// The fields that the page knows, as field codes.
import type { Draft } from '../story'

interface Field {
  code: string
  /** The result that other programs show until they compute it themselves. */
  shown: string
}

const COMPUTED = new Set(['NUMPAGES', '=SUM(ABOVE)', '=SUM(LEFT)'])

/** The field that an element stands for; undefined for all others. */
export function fieldCode(
  { captions, countsAnew }: Draft,
  { classList, dataset, textContent }: HTMLElement,
): Field | undefined {
  const how = dataset['how'] ? ` ${dataset['how']}` : ''
  if (classList.contains('fld')) {
    const kind = dataset['f'] ?? ''
    const code = kind === 'NUMPAGES' && countsAnew ? 'SECTIONPAGES' : kind
    return { code: `${COMPUTED.has(kind) ? code : 'PAGE'}${how}`, shown: textContent || '1' }
  }
  const sequence = classList.contains('seq') && dataset['seq']
  if (sequence) {
    const number = (captions.get(sequence) ?? 0) + 1
    captions.set(sequence, number)
    return { code: `SEQ ${sequence} \\* ARABIC${how}`, shown: String(number) }
  }
  const column = classList.contains('mf') && dataset['mf']
  if (!column) return undefined
  return {
    code: `MERGEFIELD ${/\s/.test(column) ? `"${column}"` : column}${how}`,
    shown: textContent || `«${column}»`,
  }
}
