// The status bar: facts about the document on the left, view controls and the zoom on the right.

import { $, h } from '../base/dom'
import { _t } from '../texts/translate'
import { type Control, control } from './controls'

export interface StatusFact {
  id: string
  text?: string
  title?: string
}

export interface ZoomRange {
  /** In per cent. */
  min: number
  max: number
  step: number
}

export interface StatusBar {
  facts: readonly StatusFact[]
  /** Between the facts and the zoom, such as the switch of the notes. */
  controls?: readonly Control[]
  /** Makes zoomOut, zoomRange, zoomIn and zoomLbl, at 100 %. */
  zoom?: ZoomRange
}

export function statusBar({ facts, controls = [], zoom }: StatusBar): HTMLElement {
  return h(
    'footer',
    { class: 'statusbar no-print' },
    facts.map(({ id, text, title }) => h('span', { id, title }, text)),
    h('span', { class: 'space' }),
    controls.map(control),
    zoom && zoomControls(zoom),
  )
}

function zoomControls({ min, max, step }: ZoomRange): HTMLElement {
  const press = (id: string, sign: string, title: string) =>
    h('button', { type: 'button', class: 'btn', id, title, 'aria-label': title }, sign)
  return h(
    'div',
    { class: 'zoom' },
    press('zoomOut', '−', _t('Kichraytirish')),
    h('input', { type: 'range', id: 'zoomRange', min, max, step, value: 100, 'aria-label': _t('Masshtab') }),
    press('zoomIn', '+', _t('Kattalashtirish')),
    h('span', { id: 'zoomLbl' }, '100%'),
  )
}

/**
 * Writes a text of the frame where it differs. Any text written lays the frame out again, and after that some
 * browsers read the whole document anew for the keyboard, so it mustn't happen at each key.
 */
export function showText(id: string, text: string): void {
  const element = $(`#${id}`)
  if (element && element.textContent !== text) element.textContent = text
}
