// Fields. The editor knows page numbers, sums, caption numbers and mail-merge fields; of every other field
// the stored result is ordinary text. A field is a run of marks (begin, code, separate, result, end) that
// may spread over runs and paragraphs, and other fields stand in its code or in its result.
import type { FieldKind } from '../../../../richtext/model/vocabulary'
import { linkOfField } from '../../../hyperlink-field'
import { type Docx, type FieldFrame, make, type Story } from '../story'

/** The element of a field that the editor knows. Its text is the stored result, or what a new field shows. */
export function fieldElement(docx: Docx, instruction: string, result = ''): HTMLElement | undefined {
  const code = instruction.trim()
  const made = (element: HTMLElement, text: string) => {
    element.textContent = text
    return element
  }
  const [, quoted, bare] = code.match(/^MERGEFIELD\s+(?:"([^"]*)"|([^\s\\]+))/i) ?? []
  const merged = (quoted ?? bare)?.replace(/[<>\\]/g, '').slice(0, 60)
  if (merged) return made(make(docx, 'span', { class: 'mf', data: { mf: merged } }), `«${merged}»`)

  const computed = (kind: FieldKind, empty: string) =>
    made(make(docx, 'span', { class: 'fld', data: { f: kind } }), result.trim() || empty)
  const [, direction] = code.match(/^=\s*SUM\s*\(\s*(ABOVE|LEFT)\s*\)/i) ?? []
  if (direction) return computed(direction.toUpperCase() === 'ABOVE' ? '=SUM(ABOVE)' : '=SUM(LEFT)', '0')
  const [, sequence] = code.match(/^SEQ\s+([^\s\\]+)/i) ?? []
  if (sequence)
    return made(
      make(docx, 'span', { class: 'seq', data: { seq: sequence.slice(0, 40) } }),
      result.trim() || '1',
    )
  if (/^PAGE\b/i.test(code)) return computed('PAGE', '1')
  if (/^(NUMPAGES|SECTIONPAGES)\b/i.test(code)) return computed('NUMPAGES', '1')
  return undefined
}

/** The outermost field whose stored result goes into an element of its own. */
export const gathering = ({ fields }: Story): FieldFrame | undefined => fields.find(({ element }) => element)

/**
 * The result of a field that stands in the code of another one, such as what a condition compares, isn't
 * shown. The innermost open field is the one being read itself.
 */
export const inFieldCode = ({ fields }: Story, innermost = fields.length - 1): boolean =>
  fields.some(({ inCode }, index) => inCode && index < innermost)

/**
 * Takes a "w:fldChar"; gives the element that from now on stands for the field, if there is one. What begins
 * and never ends is no field: its text is text, and so is all that follows.
 */
export function markField(story: Story, mark: Element, hidden: boolean): HTMLElement | undefined {
  const type = mark.getAttribute('w:fldCharType')
  const { fields, closedFields } = story
  const innermost = fields.at(-1)
  if (type === 'begin' && closedFields.has(mark)) fields.push({ instruction: '', inCode: true, result: '' })
  else if (type === 'end') finish(fields.pop())
  else if (type === 'separate' && innermost?.inCode) {
    innermost.inCode = false
    innermost.href = linkOfField(innermost.instruction)
    if (!hidden && !gathering(story) && !inFieldCode(story))
      innermost.element = fieldElement(story.docx, innermost.instruction)
    return innermost.element
  }
  return undefined
}

/** Ends the gathering of results with the paragraph: whatever follows is text again. */
export function finishFields({ fields }: Story): void {
  for (const field of fields) finish(field)
}

function finish(field: FieldFrame | undefined): void {
  const text = field?.result.trim()
  if (field?.element && text) field.element.textContent = text
  if (field) field.element = undefined
}
