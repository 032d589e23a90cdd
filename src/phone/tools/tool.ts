// A tool of the phone's bars: a name for the thumb, and what of the page it works. The phone layer does nothing by
// itself: it runs the editor's commands, opens its lists, and presses what stands in its frame.
import type { PublishedCommands } from '../../editor/commands'
import { $$ } from '../../shell/base/dom'
import { published } from '../../shell/base/publish'
import { ribbonControl } from '../../shell/frame/late-panels'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { sheetMenu } from '../layout/sheets'

interface Face {
  label: string
  /** In place of the command's own icon. */
  icon?: string
  /** A text that says it all, drawn like a letter of a document. */
  sign?: string
  /** Changes the document: it waits until the user edits. */
  edits?: true
}

export type Tool = Face &
  (
    | { cmd: string; value?: string }
    /** Chooses in a list of the ribbon, by its id. */
    | { list: string; title: string }
    /** Chooses one of several commands, as the effects of a slide. */
    | { choices: readonly string[]; title: string }
    /** Presses an element of the frame that opens more. */
    | { press: string }
    | { act: () => unknown }
  )

export interface Category {
  name: string
  tools: readonly Tool[]
}

const commands = () => published<PublishedCommands>('KelvaraCommands')

export const describe = (name: string): ReturnType<PublishedCommands['describe']> =>
  commands()?.describe(name)

/** What no feature of the page answers isn't shown. */
export function isThere(tool: Tool): boolean {
  if ('cmd' in tool) return describe(tool.cmd) !== undefined
  return !('choices' in tool) || tool.choices.some(name => describe(name))
}

/** `from` is the pressed button; `done` follows what is chosen in a sheet later. */
export function runTool(tool: Tool, from: Element | null, done: () => void): void {
  if ('cmd' in tool) commands()?.run(tool.cmd, { anchor: from, value: tool.value })
  else if ('list' in tool) chooseInList(tool.list, tool.title, done)
  else if ('choices' in tool) chooseCommand(tool.choices, tool.title, done)
  else if ('act' in tool) tool.act()
  else {
    const control = ribbonControl(tool.press)
    if (control) control.click()
    else toast(_t('Bu amal hozir mavjud emas'))
  }
  done()
}

function chooseInList(id: string, title: string, done: () => void): void {
  const list = ribbonControl<HTMLSelectElement>(`#${id}`)
  if (!list) return
  sheetMenu(
    title,
    $$<HTMLOptionElement>('option', list).map(({ value, text, selected }) => ({
      label: text,
      on: selected,
      action() {
        // Pages remember the selected text at the press.
        list.dispatchEvent(new MouseEvent('mousedown', { bubbles: true }))
        list.value = value
        list.dispatchEvent(new Event('change', { bubbles: true }))
        done()
      },
    })),
  )
}

function chooseCommand(names: readonly string[], title: string, done: () => void): void {
  sheetMenu(
    title,
    names.flatMap(name => {
      const command = describe(name)
      if (!command) return []
      const action = () => {
        commands()?.run(name)
        done()
      }
      return [{ label: command.label, on: command.on === true, icon: command.icon, action }]
    }),
  )
}
