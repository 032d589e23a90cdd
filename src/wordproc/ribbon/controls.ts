// The recurring forms of the ribbon's controls.
import type { ButtonControl } from '../../shell/frame/controls'

/** A button that shows whether its command holds for the selection. */
export const toggle = (cmd: string, icon: string, title: string): ButtonControl => ({
  cmd,
  icon,
  title,
  state: cmd,
})

/** The same with a letter in place of an icon. */
export const letterToggle = (cmd: string, text: string, style: string, title: string): ButtonControl => ({
  cmd,
  letter: { text, style },
  title,
  state: cmd,
})

export const big = (cmd: string, icon: string, label: string, title?: string): ButtonControl => ({
  cmd,
  icon,
  label,
  title,
  big: true,
})

/** A big button that opens a menu under itself. */
export const bigMenu = (cmd: string, icon: string, label: string, title?: string): ButtonControl => ({
  ...big(cmd, icon, label, title),
  menu: true,
})
