// The box under a formula that tells what the argument at the caret wants.
import { functions } from '../../formula/functions/registry'
import { argHint, argLabel, fnDesc } from '../../formula/help/help'
import { signature } from '../../formula/help/signatures'
import { h } from '../../shell/base/dom'
import { exampleLine, signatureLine } from './signature-line'
import { type EnclosingCall, sigHi } from './typed-formula'

/** Null where the name is no function of ours. */
export function hintFor({ name, arg }: EnclosingCall): Node[] | null {
  if (!functions.has(name)) return null
  const tokens = signature(name) ?? []
  const at = sigHi(tokens, arg)
  const token = tokens[at]
  const note = argHint(name, at)
  const description = fnDesc(name)
  const parts: (Node | string)[] = [
    signatureLine(name, at),
    token && note ? h('div', { class: 'hint-note' }, h('b', null, argLabel(token)), ` — ${note}`) : '',
    description && h('div', { class: 'hint-desc' }, description),
    exampleLine(name),
  ]
  return parts.filter(part => part instanceof Node)
}
