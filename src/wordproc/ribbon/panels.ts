// The title bar's commands and the tabs of the ribbon. Each tab lays out all that belongs there; what no feature
// has put into the command table is left out, so nothing stands on the screen that doesn't work.
import type { Control } from '../../shell/frame/controls'
import type { RibbonBlock, RibbonGroup, RibbonPanel } from '../../shell/frame/ribbon'
import { _t } from '../../shell/texts/translate'
import { CMD } from '../editing/commands'
import { homeTab } from './home-tab'
import { insertTab } from './insert-tab'
import { layoutTab } from './layout-tab'
import { reviewTab } from './review-tab'
import { cyrillicTab, newAlphabetTab } from './script-tabs'
import { viewTab } from './view-tab'

export const titleCommands = (): Control[] =>
  working([
    { cmd: 'undo', icon: 'undo', title: _t('Bekor qilish (Ctrl+Z)') },
    { cmd: 'redo', icon: 'redo', title: _t('Qaytarish (Ctrl+Y)') },
    { cmd: 'find', icon: 'search', title: _t('Topish (Ctrl+F)') },
    { cmd: 'print', icon: 'print', title: _t('Chop etish (Ctrl+P)') },
    { cmd: 'shortcuts', icon: 'kbd', title: _t('Qisqa tugmalar (F1)') },
    { cmd: 'about', icon: 'info', title: _t('Dastur haqida') },
    {
      cmd: 'save',
      icon: 'save',
      label: _t('Saqlash'),
      title: _t('Faylga saqlash (Ctrl+S)'),
      primary: true,
    },
  ])

export const panels = (): RibbonPanel[] =>
  [homeTab(), insertTab(), layoutTab(), cyrillicTab(), newAlphabetTab(), reviewTab(), viewTab()].flatMap(
    panel => {
      const groups = panel.groups.flatMap(workingGroup)
      return groups.some(hasCommand) ? { ...panel, groups } : []
    },
  )

/** Buttons that say by an attribute what they do are served by those who made them. */
const working = (controls: readonly Control[]) =>
  controls.filter(control => !('cmd' in control) || CMD.has(control.cmd) || control.attributes)

function workingGroup(group: RibbonGroup): RibbonGroup | [] {
  const blocks = group.blocks.flatMap((block): RibbonBlock[] => {
    if ('rows' in block) return [{ rows: block.rows.map(working).filter(row => row.length) }]
    if ('column' in block) return [{ column: working(block.column) }]
    return working([block])
  })
  const filled = blocks.filter(
    block => !('rows' in block && !block.rows.length) && !('column' in block && !block.column.length),
  )
  return filled.length ? { ...group, blocks: filled } : []
}

/** Hints and letters alone make no tab. */
const hasCommand = ({ blocks }: RibbonGroup) =>
  blocks.some(block => 'cmd' in block || 'rows' in block || 'column' in block)
