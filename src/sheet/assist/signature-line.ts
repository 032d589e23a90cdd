// A function's signature as it is read: SUM(son1; son2; …), with the argument that is being typed in bold.
import { argLabel, exLine } from '../../formula/help/help'
import { isOptional, repeats, signature } from '../../formula/help/signatures'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'

export function signatureLine(name: string, bold = -1): HTMLElement {
  const tokens = signature(name)
  const line = h('div', { class: 'sig-line' }, h('b', { class: 'sig-name' }, name))
  if (!tokens) line.append('(…)')
  else {
    line.append('(')
    tokens.forEach((token, at) => {
      if (at > 0) line.append('; ')
      const text = argLabel(token) + (repeats(token) ? '; …' : '')
      const shown = isOptional(token) ? `[${text}]` : text
      line.append(at === bold ? h('b', { class: 'sig-now' }, shown) : shown)
    })
    line.append(')')
  }
  return line
}

/** "Masalan: =SUM(A2:A5) → 120"; nothing for a function without an example. */
export function exampleLine(name: string): HTMLElement | string {
  const example = exLine(name)
  return example && h('div', { class: 'sig-example' }, `${_t('Masalan:')} ${example}`)
}
