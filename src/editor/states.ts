// Shows in the frame what holds for the selection: pressed buttons, and the chosen values of lists.
import { $, $$, h } from '../shell/base/dom'
import type { Commands } from './commands'

/** Marks the controls of every command that tells its state, and greys those that have nothing to do. Call it when the selection or the document changed. */
export function showStates<Context>(commands: Commands<Context>, context: Context): void {
  const known = new Map<string, string>()
  const readiness = new Map<string, boolean | undefined>()
  for (const control of $$('[data-cmd]')) {
    const name = control.dataset.cmd ?? ''
    if (!readiness.has(name)) readiness.set(name, commands.ready(context, name))
    const ready = readiness.get(name)
    if (ready !== undefined && control instanceof HTMLButtonElement && control.disabled === ready)
      control.disabled = !ready
    const command = commands.table.get(name)
    if (!command?.on) continue
    const state = known.get(name) ?? `${command.on(context)}`
    known.set(name, state)
    // Attributes that stay the same aren't written: in long documents each one costs a layout.
    control.classList.toggle('on', state === 'true')
    if (control.ariaPressed !== state) control.ariaPressed = state
  }
}

/** Shows a value in a list of the frame, as an entry of its own when the list doesn't have it. */
export function showChoice(id: string, value: string): void {
  const list = $<HTMLSelectElement>(`#${id}`)
  if (!list || list.value === value) return
  if (![...list.options].some(option => option.value === value)) {
    const extra = $<HTMLOptionElement>('[data-extra]', list) ?? h('option', { 'data-extra': true })
    extra.value = extra.textContent = value
    list.append(extra)
  }
  list.value = value
}
