// The page of an editor whose documents are kept and saved by themselves: its frame with the File menu, the cloud and the zoom.

import { $, h } from '../shell/base/dom'
import { backstage, type FileMenuItem } from '../shell/frame/file-menu'
import { type StatusFact, statusBar, type ZoomRange } from '../shell/frame/status-bar'
import { _t } from '../shell/texts/translate'
import { mountWidget, saveItem } from '../workspace/cloud/widget'
import type { DocKind } from '../workspace/store/types'
import { commandLabel, firstKeys } from './command-texts'
import { fileCommands } from './document/file-commands'
import type { KeptDocument } from './document/keep-document'
import { type Frame, startFrame } from './frame'
import { controlsOf, type Place } from './ribbon'
import { startZoom, type Zoomable } from './zoom'

/**
 * What a page brings itself. The frame's name, File tab, bars and way back to the document are
 * left out here because startEditorPage fills them in.
 */
export interface EditorPage<Context, Kind extends DocKind, Format extends string>
  extends Pick<
    Frame<Context>,
    'context' | 'commands' | 'icon' | 'nameTitle' | 'title' | 'tabs' | 'keys' | 'onKey' | 'showStates'
  > {
  document: KeptDocument<Kind, Format>
  /**
   * `above` stands between the ribbon and the document, `below` over the status bar.
   */
  bars?: { above?: HTMLElement; below?: HTMLElement }
  facts: readonly StatusFact[]
  /** Commands in the status bar, before the zoom. */
  view?: readonly Place[]
  zoom: Zoomable & { range?: ZoomRange }
}

/** Builds the frame and starts it. `document.open()` is the last step of a page. */
export function startEditorPage<Context, Kind extends DocKind, Format extends string>(
  page: EditorPage<Context, Kind, Format>,
): void {
  const { context, commands, document: kept } = page
  const { kind } = kept
  const files = fileCommands(kept)
  // Must come before startFrame: that builds the title bar at once, and controlsOf throws for a
  // name such as `save` that isn't in the table yet.
  commands.add(files.commands)
  // A name without a command gives an empty list, so flatMap drops its row. The table is read anew
  // each time File is pressed.
  const menuItem = (name: string): FileMenuItem[] => {
    const command = commands.table.get(name)
    if (!command) return []
    const action = () => void commands.run(context, name)
    return [{ icon: command.icon ?? '', label: commandLabel(command), hint: firstKeys(command), action }]
  }
  const fileMenu = () =>
    files
      .menu()
      .flatMap((row): FileMenuItem[] => (typeof row === 'string' && row !== '-' ? menuItem(row) : [row]))

  const { above, below } = page.bars ?? {}
  // The spread comes first, so that the longer title replaces the page's own: its places, then
  // `shareLink` where that command exists, then `save`.
  startFrame({
    ...page,
    name: _t(kind.untitled),
    title: [
      ...page.title,
      { cmd: 'shareLink', text: true, ifThere: true },
      { cmd: 'save', text: true, primary: true },
    ],
    onFile: () => backstage({ items: fileMenu() }),
    above,
    below: [
      ...(below ? [below] : []),
      statusBar({
        facts: page.facts,
        controls: controlsOf(commands, page.view ?? []),
        zoom: page.zoom.range ?? { min: 50, max: 200, step: 10 },
      }),
    ],
    toDocument: kind.focus,
  })
  if (kept.drive) {
    const { account, sync } = kept.drive
    const box = h('span', { id: 'cloudBox' })
    // The button is there only once startFrame has drawn the title bar. If it isn't found, the box
    // stays outside the page.
    $('.titlebar [data-cmd="save"]')?.before(box)
    mountWidget(account, box, { compact: true, size: 22, extraItems: () => [saveItem(sync.now)] })
  }

  startZoom(page.zoom)
  // Both functions are handed over without their object, so neither may rely on `this`.
  kept.name.start(kept.autosave.touch, kind.focus)
}
