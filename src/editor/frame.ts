// The frame around a document, drawn from the commands of its screen: title bar and ribbon above it, bars below, the keys, and
// the list of them.

import { initTabs } from '../shell/frame/chrome'
import { onLatePanel } from '../shell/frame/late-panels'
import { ribbon, ribbonTabs } from '../shell/frame/ribbon'
import { type TitleBar, titleBar } from '../shell/frame/title-bar'
import { startBarKeys } from '../shell/input/bar-keys'
import type { KeyTable } from '../shell/input/key-table'
import { type ShortcutSection, showShortcuts, startShortcutHelp } from '../shell/input/shortcut-help'
import { _t } from '../shell/texts/translate'
import { type Commands, startCommands } from './commands'
import { controlsOf, type Place, panelsOf, type RibbonTab } from './ribbon'
import { type KeySection, keyList, startShortcuts } from './shortcuts'

export interface Frame<Context> extends Omit<TitleBar, 'commands'> {
  context: Context
  commands: Commands<Context>
  /** The commands at hand in the title bar. */
  title: readonly Place[]
  tabs: readonly RibbonTab[]
  /** Answers the File tab, which stands first. */
  onFile?: () => void
  /** Between the ribbon and the document. */
  above?: HTMLElement | undefined
  /** Under the document, the status bar among them. */
  below: readonly HTMLElement[]
  /** The list behind F1. */
  keys: () => readonly KeySection[]
  /** Registers a key that is heard while the document has the focus. */
  onKey: KeyTable['add']
  /** Gives the focus back to the document. */
  toDocument(): void
  /** Shows in the controls what holds for the document: some of them are built late. */
  showStates(): void
}

export function startFrame<Context>(frame: Frame<Context>): void {
  const { context, commands, onFile, above, below } = frame
  const keys = (): ShortcutSection[] => keyList(commands, frame.keys())
  commands.add({
    shortcuts: {
      label: 'Qisqa tugmalar',
      icon: 'kbd',
      keys: ['F1', 'Ctrl+/'],
      keysIn: 'browser',
      withoutDocument: true,
      inReadOnly: true,
      run: () => void showShortcuts(keys()),
    },
  })
  const panels = panelsOf(commands, frame.tabs)
  document.body.prepend(
    titleBar({ ...frame, commands: controlsOf(commands, frame.title) }),
    ribbonTabs(panels, onFile && _t('Fayl')),
    ribbon(panels),
    ...(above ? [above] : []),
  )
  document.body.append(...below)
  onLatePanel(frame.showStates)
  initTabs(onFile)
  startCommands(commands, context)
  startShortcuts(commands, context, frame.onKey)
  startShortcutHelp(keys)
  startBarKeys(frame.toDocument)
}
