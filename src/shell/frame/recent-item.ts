// A row of a list of recent files, in the File menu and on the home screen.

import { h } from '../base/dom'
import { _t, localName } from '../texts/translate'
import { icon } from '../ui/icons'
import type { Kind, RecentFile } from './services'

interface KindLook {
  icon: string
  label: string
  /** The default name of a new document, in Uzbek. */
  untitled: string
}

const UNTITLED = 'Nomsiz'

const look = (kind: string): KindLook => {
  if (kind === 'sheet') return { icon: 'sheet', label: _t('Jadval##type'), untitled: 'Nomsiz jadval' }
  if (kind === 'slides') return { icon: 'slides', label: _t('Taqdimot##type'), untitled: 'Nomsiz taqdimot' }
  if (kind === 'pdf') return { icon: 'pdf', label: 'PDF', untitled: UNTITLED }
  return { icon: 'doc', label: _t('Hujjat##type'), untitled: 'Nomsiz hujjat' }
}

/** The name as it is shown: default names in the language of the interface, the user's own as they are. */
export function shownName({ name, type }: { name?: string; type: Kind }): string {
  return localName(localName(name, UNTITLED), look(type).untitled)
}

/** "Bugun, 09:41", or the date and the time. Nothing for a record without a time. */
export function fmtDate(time: number | undefined): string {
  const date = new Date(time ?? Number.NaN)
  if (Number.isNaN(date.getTime())) return ''
  const two = (value: number) => String(value).padStart(2, '0')
  const clock = `${two(date.getHours())}:${two(date.getMinutes())}`
  if (date.toDateString() === new Date().toDateString()) return _t('Bugun, {time}', { time: clock })
  return `${two(date.getDate())}.${two(date.getMonth() + 1)}.${date.getFullYear()}, ${clock}`
}

const stateOf = ({ isAhead, isDamaged }: RecentFile): string => {
  if (isDamaged) return _t('fayl buzilgan')
  return isAhead ? _t('faylga yozilmagan') : ''
}

export function recentItem(file: RecentFile, onOpen: () => void, onDelete?: () => void): HTMLElement {
  const { icon: picture, label } = look(file.type)
  const time = fmtDate(file.updated)
  const name = shownName(file)
  const row = h(
    'div',
    { class: 'recent-item', role: 'button', tabindex: 0, onclick: onOpen },
    h('span', { class: `ri-icon kind-${picture}`, html: icon(picture) }),
    h(
      'span',
      { class: 'ri-text' },
      h('span', { class: 'ri-name', title: name }, name),
      h('span', { class: 'ri-date' }, [label, time, stateOf(file)].filter(Boolean).join(' · ')),
    ),
  )
  row.addEventListener('keydown', event => {
    if (event.target !== row || (event.key !== 'Enter' && event.key !== ' ')) return
    event.preventDefault()
    row.click()
  })
  if (onDelete) {
    const title = _t('Roʻyxatdan oʻchirish')
    const press = (event: Event) => {
      event.stopPropagation()
      onDelete()
    }
    row.append(
      h('button', {
        type: 'button',
        class: 'btn ri-del',
        title,
        'aria-label': title,
        html: icon('trash'),
        onclick: press,
      }),
    )
  }
  return row
}
