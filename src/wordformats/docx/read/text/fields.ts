// Fields. The editor knows page numbers, sums, caption numbers and mail-merge fields; of every other field
// the stored result is ordinary text. A field is a run of marks (begin, code, separate, result, end) that
// may spread over runs and paragraphs, and other fields stand in its code or in its result.
import { deep, kid } from '../../../../office/xml'
import type { FieldKind } from '../../../../richtext/model/vocabulary'
import { linkOfField, saysMore } from '../../../hyperlink-field'
import { referenceOfField } from '../../../reference-field'
import { signOfForm } from '../../form-signs'
import { nameOfThing } from '../../things'
import { type Docx, type FieldFrame, gathering, inFieldCode, isPlain, make, type Story } from '../story'
import { closeMark, openMark } from './marks'

/**
 * The element of a field that the editor knows, for `mark`, which begins or divides it. Its text is the stored result, or
 * what a new field shows.
 */
export function fieldElement(
  docx: Docx,
  mark: Element,
  instruction: string,
  result = '',
): HTMLElement | undefined {
  const code = instruction.trim()
  const how = switchesOf(code)
  const made = (element: HTMLElement, text: string) => {
    element.textContent = text
    if (how) element.dataset['how'] = how
    return element
  }
  const [, quoted, bare] = code.match(/^MERGEFIELD\s+(?:"([^"]*)"|([^\s\\]+))/i) ?? []
  const merged = (quoted ?? bare)?.replace(/[<>\\]/g, '').slice(0, 60)
  if (merged)
    return made(make(docx, 'span', { class: 'mf', data: { mf: merged } }), result.trim() || `«${merged}»`)

  const computed = (kind: FieldKind, empty: string) =>
    made(make(docx, 'span', { class: 'fld', data: { f: kind } }), result.trim() || empty)
  const sum = sumIn(code)
  if (sum) return computed(sum, '0')
  const [, sequence] = code.match(/^SEQ\s+([^\s\\]+)/i) ?? []
  // One that counts in a way of its own, such as anew in each chapter, keeps the number that it has.
  if (sequence && (/^(?!\\\* MERGEFORMAT$)./i.test(how) || /\\[chrs]\b/i.test(code))) return undefined
  if (sequence)
    return made(
      make(docx, 'span', { class: 'seq', data: { seq: sequence.slice(0, 40) } }),
      result.trim() || '1',
    )
  if (/^PAGE\b/i.test(code)) return computed('PAGE', '1')
  if (/^NUMPAGES\b/i.test(code)) return computed('NUMPAGES', '1')
  // The page counts the sheets of a section only where it has nothing but a section: in its margins.
  return /^SECTIONPAGES\b/i.test(code) && isInMargin(mark) ? computed('NUMPAGES', '1') : undefined
}

/**
 * Other programs write a sum of all that stands above or to the left as the cells that it had, beginning at the nearest:
 * `=SUM(C9:C2)`. Areas that people write begin at the other end, and are theirs.
 */
function sumIn(code: string): FieldKind | undefined {
  const [, from = '', column, row, lastColumn, lastRow] =
    code.match(/^=\s*SUM\s*\(\s*(?:(ABOVE|LEFT)|([A-Z])(\d+):([A-Z])(\d+))\s*\)/i) ?? []
  if (/^above$/i.test(from) || (column && column === lastColumn && Number(row) > Number(lastRow)))
    return '=SUM(ABOVE)'
  if (from || (column && lastColumn && column > lastColumn && row === lastRow)) return '=SUM(LEFT)'
  return undefined
}

const isInMargin = ({ ownerDocument }: Element): boolean =>
  /^(hdr|ftr)$/.test(ownerDocument.documentElement.localName)

/** The run whose letters show the result of a field: behind its dividing mark, or in a field of one element. */
export function runOfResult(mark: Element): Element | undefined {
  if (mark.nodeName === 'w:fldSimple') return deep(mark, 'w:r').find(run => kid(run, 'w:t'))
  const next = mark.parentElement?.nextElementSibling
  return next?.nodeName === 'w:r' && kid(next, 'w:t') ? next : undefined
}

/** How a field wants its result written: `\# "0,00"`, `\* Upper`. */
const switchesOf = (code: string): string =>
  (code.match(/\\[*#@bf]\s*(?:"[^"<>\\]*"|[^\s"<>\\]+)/g) ?? [])
    .filter(one => !/^\\\*\s*ARABIC$/i.test(one))
    .join(' ')

/**
 * Takes a "w:fldChar" that stands in `target`; gives the element that from now on stands for the field, if there is one.
 * What begins and never ends is no field: its text is text, and so is all that follows.
 */
export function markField(
  story: Story,
  target: HTMLElement,
  mark: Element,
  hidden: boolean,
): HTMLElement | undefined {
  const type = mark.getAttribute('w:fldCharType')
  const { fields, closedFields } = story
  const innermost = fields.at(-1)
  if (type === 'begin' && closedFields.has(mark)) {
    const sign = hidden ? '' : signOfForm(mark)
    fields.push({ instruction: '', inCode: true, result: '', begin: mark, sign, isKnown: sign !== '' })
  } else if (type === 'end') {
    const field = fields.pop()
    finish(field)
    if (field?.name) closeMark(story, target, field.name)
    // It shows nothing, such as an entry of an index.
    else if (field && !field.isKnown && isPlain(story)) {
      const value = nameOfThing(field.begin)
      openMark(story, target, { value })
      closeMark(story, target, value)
    }
  } else if (type === 'separate' && innermost?.inCode && !innermost.sign) {
    innermost.inCode = false
    const link = linkOfField(innermost.instruction)
    innermost.href = link?.href
    if (!hidden && !gathering(story) && !inFieldCode(story))
      innermost.element = fieldElement(story.docx, mark, innermost.instruction)
    innermost.isKnown ||= Boolean(innermost.element || (link && !saysMore(link))) || story.isBare === true
    if (!innermost.isKnown && !hidden && isPlain(story)) {
      innermost.name = nameOfThing(innermost.begin)
      openMark(story, target, {
        value: innermost.name,
        end: closedFields.get(innermost.begin),
        reference: referenceOfField(innermost.instruction),
      })
    }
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
