// Reads a formula that is still being typed, up to the caret: brackets are open, words unfinished.
import { groupStart, repeats } from '../../formula/help/signatures'
import { fromExcel } from '../../formula/rewriting/file-form'

/** The function whose brackets the text ends in, and the place of the argument, from 0. */
export interface EnclosingCall {
  name: string
  arg: number
}

/** Whether the text ends inside a text literal. */
export const endsInText = (before: string): boolean => before.split('"').length % 2 === 0

const typedWord = /(?:^=|[\s=(,;+\-*/^&<>:{@])([A-Za-z_\u00C0-\uFFFF][\w.\u00C0-\uFFFF]*)$/
const cellAddress = /^[A-Za-z]{1,3}\d+$/
const columns = /[^\w.][A-Za-z]{1,3}:[A-Za-z]{1,3}$/

/** The name that is being typed at the end of a formula; none where it looks like a cell, or like columns. */
export function wordBefore(before: string): string {
  const word = typedWord.exec(before)?.[1] ?? ''
  return cellAddress.test(word) || columns.test(before) ? '' : word
}

/** Null outside of every call, in a plain bracket and in an array constant. Both separators count. */
export function enclosingFn(text: string): EnclosingCall | null {
  let depth = 0
  let arg = 0
  let inText = endsInText(text)
  for (let at = text.length - 1; at >= 0; at--) {
    const sign = text.charAt(at)
    if (sign === '"') inText = !inText
    if (inText || sign === '"') continue
    if (sign === ')' || sign === '}') depth++
    else if (sign === '{' || sign === '(') {
      if (depth > 0) depth--
      else return sign === '(' ? callOf(text.slice(0, at), arg) : null
    } else if ((sign === ',' || sign === ';') && depth === 0) arg++
  }
  return null
}

function callOf(before: string, arg: number): EnclosingCall | null {
  const name = /[A-Za-z_][\w.]*(?=\s*$)/.exec(before)?.[0]
  return name ? { name: fromExcel(name).toUpperCase(), arg } : null
}

/** The token of a signature that an argument stands for: repeated groups begin again. */
export function sigHi(tokens: readonly string[], arg: number): number {
  const repeating = tokens.findIndex(repeats)
  if (repeating < 0 || arg <= repeating) return arg
  const length = repeating - (groupStart(tokens, repeating) ?? repeating - 1)
  const start = repeating - length + 1
  return start + ((arg - start) % length)
}
