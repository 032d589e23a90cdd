// A run of a paragraph: letters of one look, and all that stands among them.
import { attr, kid, kids } from '../../../../office/xml'
import { signOfForm } from '../../form-signs'
import { isThing, nameOfThing } from '../../things'
import type { RunProps } from '../parts/properties'
import { isPlain, type Story } from '../story'
import { markField, runOfResult } from './fields'
import type { InlineFindings } from './findings'
import { closeMark, openMark } from './marks'
import { buildRunChild } from './run-parts'
import { placeRun } from './run-place'

export function buildRun(
  story: Story,
  target: HTMLElement,
  run: Element,
  base: RunProps,
  around: RunProps,
  findings: InlineFindings,
): void {
  const { docx } = story
  const rPr = kid(run, 'w:rPr')
  const props = docx.resolver.run(rPr, base)
  let content = docx.page.createDocumentFragment()
  const place = () => {
    if (!content.hasChildNodes()) return
    findings.largest = Math.max(findings.largest, props.sz ?? 0)
    if (/\S/.test(content.textContent)) findings.largestText = Math.max(findings.largestText, props.sz ?? 0)
    if (placeRun(story, target, run, content, props, around)) findings.hasOwnLetters = true
    content = docx.page.createDocumentFragment()
  }
  /** A thing that stands in the run; its text may be empty. */
  const within = (thing: Element, build: () => void) => {
    place()
    const value = nameOfThing(thing)
    openMark(story, target, { value })
    build()
    place()
    closeMark(story, target, value)
  }

  const vanish = kid(rPr, 'w:vanish')
  if (props.vanish && vanish && isHiddenText(story, run)) within(vanish, () => {})
  for (const child of kids(run)) {
    const build = () => buildRunChild(story, content, child, props, findings)
    if (child.nodeName === 'w:fldChar') {
      place()
      const type = attr(child, 'w:fldCharType')
      const field = type === 'end' ? story.fields.at(-1) : undefined
      // The marks of fields count in hidden text too, or a field would never end.
      const element = markField(story, target, child, props.vanish === true)
      if (element) placeField(story, target, element, runOfResult(child) ?? run, base, around, findings)
      // One that never ends is only its sign.
      const lone = type === 'begin' && !props.vanish && !story.closedFields.has(child) && signOfForm(child)
      if (lone) content.append(lone)
      if (field?.sign && isPlain(story)) within(field.begin, () => content.append(field.sign ?? ''))
    } else if (!props.vanish && isPlain(story) && isThing(child)) within(child, build)
    else build()
  }
  place()
}

/** Puts a field into the text as the `run` looks that holds its result. */
export function placeField(
  story: Story,
  target: HTMLElement,
  field: HTMLElement,
  run: Element,
  base: RunProps,
  around: RunProps,
  findings: InlineFindings,
): void {
  const content = story.docx.page.createDocumentFragment()
  content.append(field)
  const props = story.docx.resolver.run(kid(run, 'w:rPr'), base)
  findings.largest = Math.max(findings.largest, props.sz ?? 0)
  findings.largestText = Math.max(findings.largestText, props.sz ?? 0)
  if (placeRun(story, target, run, content, props, around)) findings.hasOwnLetters = true
}

/** Letters that nobody sees, apart from those of fields, which go with them. */
const isHiddenText = (story: Story, run: Element): boolean =>
  isPlain(story) &&
  story.fields.every(({ name, isKnown }) => name ?? isKnown) &&
  kids(run).some(({ nodeName }) =>
    /^(w:(t|delText|sym|drawing|pict|object)|mc:AlternateContent)$/.test(nodeName),
  ) &&
  !kid(run, 'w:fldChar')
