// The page of an editor: the frame around its document, drawn from its commands, and all that starts with it.

import { $, h } from '../shell/base/dom'
import { initTabs } from '../shell/frame/chrome'
import { backstage, type FileMenuItem } from '../shell/frame/file-menu'
import { ribbon, ribbonTabs } from '../shell/frame/ribbon'
import { type StatusFact, statusBar, type ZoomRange } from '../shell/frame/status-bar'
import { titleBar } from '../shell/frame/title-bar'
import { startBarKeys } from '../shell/input/bar-keys'
import type { KeyTable } from '../shell/input/key-table'
import { type ShortcutSection, showShortcuts, startShortcutHelp } from '../shell/input/shortcut-help'
import { _t } from '../shell/texts/translate'
import { mountWidget, saveItem } from '../workspace/cloud/widget'
import type { DocKind } from '../workspace/store/types'
import { commandLabel, firstKeys } from './command-texts'
import { type Commands, startCommands } from './commands'
import { fileCommands } from './document/file-commands'
import type { KeptDocument } from './document/keep-document'
import { controlsOf, type Place, panelsOf, type RibbonTab } from './ribbon'
import { type KeySection, keyList, startShortcuts } from './shortcuts'
import { startZoom, type Zoomable } from './zoom'

export interface EditorPage<Context, Kind extends DocKind, Format extends string> {
  context: Context
  /** What it can do; the page adds the commands of files. */
  commands: Commands<Context>
  document: KeptDocument<Kind, Format>

  /** Icon of the screen, shown on the way home. */
  icon: string
  /** What the name field of the title bar is called. */
  nameTitle: string
  /** The commands at hand in the title bar; "save" stands at the end by itself. */
  title: readonly Place[]
  tabs: readonly RibbonTab[]
  /** Between the ribbon and the document, and between it and the status bar. */
  bars?: { above?: HTMLElement; below?: HTMLElement }
  facts: readonly StatusFact[]
  /** Commands in the status bar, before the zoom. */
  view?: readonly Place[]
  zoom: Zoomable & { range?: ZoomRange }
  /** The list behind F1. */
  keys: () => readonly KeySection[]
  /** Registers a key that is heard while the document has the focus. */
  onKey: KeyTable['add']
}

/** Builds the frame and starts it. `document.open()` is the last step of a page. */
export function startEditorPage<Context, Kind extends DocKind, Format extends string>(
  page: EditorPage<Context, Kind, Format>,
): void {
  const { context, commands, document: kept } = page
  const { kind } = kept
  const files = fileCommands(kept)
  const keys = (): ShortcutSection[] => keyList(commands, page.keys())
  commands.add(files.commands, {
    shortcuts: {
      label: 'Qisqa tugmalar',
      icon: 'kbd',
      keys: ['F1', 'Ctrl+/'],
      keysIn: 'browser',
      inReadOnly: true,
      run: () => void showShortcuts(keys()),
    },
  })

  const tabs = panelsOf(commands, page.tabs)
  const { above, below } = page.bars ?? {}
  document.body.prepend(
    titleBar({
      icon: page.icon,
      name: _t(kind.untitled),
      nameTitle: page.nameTitle,
      commands: controlsOf(commands, [
        ...page.title,
        { cmd: 'shareLink', text: true },
        { cmd: 'save', text: true, primary: true },
      ]),
    }),
    ribbonTabs(tabs, _t('Fayl')),
    ribbon(tabs),
    ...(above ? [above] : []),
  )
  document.body.append(
    ...(below ? [below] : []),
    statusBar({
      facts: page.facts,
      controls: controlsOf(commands, page.view ?? []),
      zoom: page.zoom.range ?? { min: 50, max: 200, step: 10 },
    }),
  )

  if (kept.drive) {
    const { account, sync } = kept.drive
    const box = h('span', { id: 'cloudBox' })
    $('.titlebar [data-cmd="save"]')?.before(box)
    mountWidget(account, box, { compact: true, size: 22, extraItems: () => [saveItem(sync.now)] })
  }

  const menuItem = (name: string): FileMenuItem[] => {
    const command = commands.table.get(name)
    if (!command) return []
    const action = () => void commands.run(context, name)
    return [{ icon: command.icon ?? '', label: commandLabel(command), hint: firstKeys(command), action }]
  }
  initTabs(() =>
    backstage({
      items: files
        .menu()
        .flatMap((row): FileMenuItem[] => (typeof row === 'string' && row !== '-' ? menuItem(row) : [row])),
    }),
  )
  startCommands(commands, context)
  startShortcuts(commands, context, page.onKey)
  startShortcutHelp(keys)
  startBarKeys(kind.focus)
  startZoom(page.zoom)
  kept.name.start(kept.autosave.touch, kind.focus)
}
