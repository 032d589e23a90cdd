// What stands in a run, piece by piece: text, breaks, signs, drawings, references to notes and comments.
import { symbol } from '../../../../office/binary/symbols'
import { attr, kid, kids } from '../../../../office/xml'
import { familyOf } from '../css'
import { readDrawing } from '../drawings/drawings'
import { namedDrawing } from '../drawings/own-drawings'
import type { RunProps } from '../parts/properties'
import { gathering, inFieldCode, make, type NoteKind, type Story } from '../story'
import type { InlineFindings } from './findings'

/**
 * Appends what one child of a run shows to `content`, and notes page breaks and drawings in
 * `findings`. The tests stand in a fixed order: field code, then hidden text, then a result being
 * gathered; only what passes all three reaches the switch. Names that the switch doesn't list,
 * such as `w:rPr`, leave nothing behind.
 */
export function buildRunChild(
  story: Story,
  content: DocumentFragment | HTMLElement,
  child: Element,
  props: RunProps,
  findings: InlineFindings,
): void {
  const { docx } = story
  const name = child.nodeName
  // An empty string adds no node, so that `buildRun` doesn't place a run that holds nothing else.
  const write = (text: string) => {
    if (text) content.append(text)
  }
  // Comes before the test for hidden text, so a field gets its instruction from hidden runs too.
  // Pieces from several runs are joined in the last open field.
  if (name === 'w:instrText' || name === 'w:delInstrText') {
    const field = story.fields.at(-1)
    if (field) field.instruction += child.textContent
    return
  }
  if (props.vanish || inFieldCode(story)) return
  const field = gathering(story)
  if (field) {
    // While a result is gathered nothing goes into `content`: `w:t` adds to the string, while
    // tabs, breaks and drawings are dropped.
    if (name === 'w:t') field.result += child.textContent
    return
  }
  switch (name) {
    case 'w:t':
    case 'w:delText':
      // `referToNote` takes this sign along with the reference, so writing it here would repeat
      // it.
      if (isNoteMark(child)) break
      write(keepSpaces(child.textContent ?? ''))
      break
    case 'w:noBreakHyphen':
      write('\u2011')
      break
    case 'w:softHyphen':
      write('\u00ad')
      break
    case 'w:tab':
    case 'w:ptab':
      content.append(make(docx, 'span', { class: props.u ? ['tab', 'ul'] : 'tab' }))
      break
    case 'w:br':
    case 'w:cr':
      if (attr(child, 'w:type') === 'page') {
        findings.pageBreaks++
        content.append(make(docx, 'br', { data: { page: '1' } }))
      } else content.append(make(docx, 'br'))
      break
    case 'w:sym': {
      if (isNoteMark(child)) break
      const font = attr(child, 'w:font')
      const sign = symbol(font, attr(child, 'w:char'))
      // One that no other font has keeps its own.
      if (font && /^[\uf000-\uf0ff]$/.test(sign)) {
        const dressed = make(docx, 'span', { style: [`font-family:${familyOf(font)}`] })
        dressed.append(sign)
        content.append(dressed)
      } else write(sign)
      break
    }
    case 'w:footnoteReference':
      referToNote(story, content, 'fn', child)
      break
    case 'w:endnoteReference':
      referToNote(story, content, 'en', child)
      break
    case 'w:commentReference': {
      const id = attr(child, 'w:id') ?? ''
      const comment = docx.comments.get(id)
      // A comment whose text `commentHost` has already wrapped counts as used, so only one without
      // such text gets a mark at its reference, and only once. Replies get none.
      if (!comment || comment.used || comment.parent) break
      comment.used = true
      const mark = make(docx, 'span', { class: 'cmt', data: { cid: `c${id}` } })
      mark.textContent = '\u200b'
      content.append(mark)
      break
    }
    case 'w:drawing':
    case 'w:pict':
    case 'w:object':
      content.append(...namedDrawing(child, readDrawing(story, child)))
      findings.hasDrawings = true
      break
    case 'mc:AlternateContent': {
      // What can't be shown in its new form, such as a coloured emoji, has a plain one.
      const before = story.textBoxes.length
      const drawn = namedDrawing(child, readDrawing(story, child))
      content.append(...drawn)
      findings.hasDrawings = true
      if (drawn.length === 0 && story.textBoxes.length === before)
        for (const plain of kids(kid(child, 'mc:Fallback')))
          buildRunChild(story, content, plain, props, findings)
      break
    }
    case 'w:ruby':
      // Only the base text is kept. Its runs take the looks of the outer run, because `props` is
      // handed on and their own `w:rPr` has no effect.
      for (const run of kids(kid(child, 'w:rubyBase'), 'w:r'))
        for (const part of kids(run)) buildRunChild(story, content, part, props, findings)
      break
  }
}

/** The page collapses white space: of several spaces in a row all but the last are no-break spaces. */
const keepSpaces = (text: string): string => text.replace(/ (?= )/g, '\u00a0')

/** A note may have a sign of its own, which follows its reference. */
function isNoteMark({ nodeName, previousElementSibling: reference }: Element): boolean {
  // Only the element directly behind the reference can be its sign; a second `w:t` after it is
  // ordinary text.
  return (
    /^w:(t|sym)$/.test(nodeName) &&
    /^w:(foot|end)noteReference$/.test(reference?.nodeName ?? '') &&
    /^(1|true|on)$/.test(attr(reference, 'w:customMarkFollows') ?? '')
  )
}

const markIn = (sign: Element): string =>
  sign.nodeName === 'w:t' ? (sign.textContent ?? '') : symbol(attr(sign, 'w:font'), attr(sign, 'w:char'))

function referToNote(
  { docx }: Story,
  content: DocumentFragment | HTMLElement,
  kind: NoteKind,
  reference: Element,
): void {
  const { notes, used, marks } = docx.notes[kind]
  const id = attr(reference, 'w:id') ?? ''
  if (!notes.has(id)) return
  // Every reference to a known note counts, even a repeated one: ids 2, 5, 2 give fn1, fn2 and fn3
  // for footnotes. An unknown id has returned before this and takes no number.
  used.push(id)
  const fn = `${kind}${used.length}`
  const sign = reference.nextElementSibling
  const mark = sign && isNoteMark(sign) ? markIn(sign) : undefined
  if (mark) marks.set(fn, mark)
  content.append(make(docx, 'sup', { class: `${kind}-ref`, data: { fn, mark } }))
}
