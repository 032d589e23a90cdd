// Corrects a word's apostrophes at the moment it is finished: by a space, punctuation or Enter, or because the caret
// leaves it. It happens before the typed sign goes in, and changes no lengths, so the caret stays where it is.
import { readSetting, writeSetting } from '../../shell/base/settings-store'
import { normalizeWord, WORD_CHARACTERS } from './rules'

const setting = 'kelvara.apostrof'
const wordEnd = /[\s.,;:!?)\]}»”…"-]/
const wordBefore = new RegExp(`[${WORD_CHARACTERS}]+$`)
const longestWord = 80
/** A place that wants its text as typed marks itself; the search fields are known. */
const excluded = '[data-no-apostrof], #findInput, #replaceInput, .findbar'

let enabled: boolean | undefined

export const isEnabled = (): boolean => (enabled ??= readSetting(setting) !== '0')

export function setEnabled(on: boolean): void {
  enabled = on
  writeSetting(setting, on ? '1' : '0')
}

type Field = HTMLInputElement | HTMLTextAreaElement

/** The text field that an event concerns, unless it takes something else than words. */
function textField(target: EventTarget | null): Field | undefined {
  if (target instanceof HTMLTextAreaElement) return target
  // An unknown type is "text" too.
  if (target instanceof HTMLInputElement && ['text', 'search'].includes(target.type)) return target
}

const isExcluded = (target: EventTarget | null) =>
  !(target instanceof Element) || target.closest(excluded) !== null

/** The word that ends at the place, when it wants other apostrophes. */
function correction(text: string, end: number): { start: number; word: string } | undefined {
  const [typed = ''] = wordBefore.exec(text.slice(Math.max(0, end - longestWord), end)) ?? []
  const word = normalizeWord(typed)
  return word === typed ? undefined : { start: end - typed.length, word }
}

/** Tells whether the field's text changed. Formulas of a spreadsheet begin with = and are left alone. */
function correctField(field: Field): boolean {
  const { value, selectionStart: caret, selectionEnd } = field
  if (caret === null || caret !== selectionEnd || value.startsWith('=')) return false
  const found = correction(value, caret)
  if (!found) return false
  field.value = value.slice(0, found.start) + found.word + value.slice(caret)
  field.setSelectionRange(caret, caret)
  return true
}

/** While changes are recorded, what was there before would change without a mark. */
const isOld = ({ parentElement: home }: Text): boolean =>
  Boolean(home?.closest('[data-recorded]') && !home.closest('ins'))

/** Tells whether the text changed. */
function correctAtCaret(): boolean {
  const selection = document.getSelection()
  const node = selection?.anchorNode
  if (!selection?.isCollapsed || !(node instanceof Text) || isOld(node)) return false
  const caret = selection.anchorOffset
  const found = correction(node.data, caret)
  if (!found) return false
  // Sign by sign, each put in before the old one goes: so the caret needn't be set anew, which would make the
  // browser forget a format chosen for the text to come.
  for (const [at, sign] of [...found.word].entries()) {
    const place = found.start + at
    if (node.data[place] === sign) continue
    node.insertData(place, sign)
    node.deleteData(place + 1, 1)
  }
  return true
}

function onBeforeInput(event: InputEvent): void {
  const { target, inputType, data } = event
  const endsWord =
    inputType === 'insertParagraph' ||
    inputType === 'insertLineBreak' ||
    (data !== null && wordEnd.test(data))
  if (!endsWord || !isEnabled() || isExcluded(target)) return
  const field = textField(target)
  if (field) correctField(field)
  else if (target instanceof HTMLElement && target.isContentEditable) correctAtCaret()
}

/** Where the last sign was typed, for as long as the caret stays there. */
let typedAt: { target: EventTarget | null; node?: Node | null; offset?: number } | undefined

function onInput({ target }: Event): void {
  // A field keeps its caret by itself. Asking for the page's selection makes the browser lay out the page.
  if (target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement) {
    typedAt = { target }
    return
  }
  const { anchorNode: node, anchorOffset: offset } = document.getSelection() ?? {}
  typedAt = { target, node, offset }
}

/** A page that puts typed text in by itself, as one that records changes does, has no input event. */
function onTaken(event: InputEvent): void {
  const { anchorNode: node, anchorOffset: offset } = document.getSelection() ?? {}
  const { defaultPrevented, inputType, data } = event
  if (!defaultPrevented || inputType !== 'insertText' || !data || !(node instanceof Text)) return
  if (node.data.slice(0, offset).endsWith(data)) onInput(event)
}

/** Whoever takes the caret out of a text calls it first: the last word of a title is followed by nothing. */
export function finishWord(): void {
  const { target = null, node, offset } = typedAt ?? {}
  typedAt = undefined
  if (!isEnabled() || isExcluded(target)) return
  const field = textField(target)
  const selection = document.getSelection()
  const isChanged = field
    ? field === document.activeElement && correctField(field)
    : selection?.anchorNode === node && selection?.anchorOffset === offset && correctAtCaret()
  // What the page does with the change, it does now.
  if (isChanged) target?.dispatchEvent(new InputEvent('input', { bubbles: true }))
  // Nobody typed this.
  typedAt = undefined
}

/** These take the caret out of the word, or out of its text. */
const leaving = /^(?:Tab|Enter|Arrow.*|Home|End|Page.*)$/
/** Saving and printing, on any keyboard. */
const taking = /^Key[SP]$/

function onKeyDown({ key, code, ctrlKey, metaKey, isComposing }: KeyboardEvent): void {
  if (!isComposing && (leaving.test(key) || ((ctrlKey || metaKey) && taking.test(code)))) finishWord()
}

/** Call it before the page's own listeners are there; the capture phase lets it come first. */
export function startApostrophes(): void {
  document.addEventListener('beforeinput', onBeforeInput, true)
  document.addEventListener('beforeinput', onTaken)
  document.addEventListener('input', onInput, true)
  document.addEventListener('keydown', onKeyDown, true)
  document.addEventListener('pointerdown', finishWord, true)
  window.addEventListener('blur', finishWord)
}
