// The account in a bar: who is signed in, or the way in.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { svgIcon } from '../../shell/ui/icons'
import { type MenuItem, menu } from '../../shell/ui/menu'
import type { Cloud } from './account'

export interface WidgetOptions {
  /** Of the picture, in px. */
  size?: number
  /** The picture alone. */
  compact?: boolean
  /**
   * Called anew each time the menu opens, so the items may change between clicks.
   */
  extraItems?: () => readonly MenuItem[]
}

const PERSON = svgIcon('<circle cx="12" cy="8" r="4"/><path d="M4 20c1.5-4 4.5-6 8-6s6.5 2 8 6"/>')

export function mountWidget(cloud: Cloud, box: HTMLElement, options: WidgetOptions = {}): void {
  box.hidden = !cloud.available
  // Availability is checked once. Without it the box stays hidden and no listener is registered,
  // so a later account change doesn't bring the widget back.
  if (!cloud.available) return
  // Every account change replaces the whole button, so nothing may keep a reference to the old
  // one.
  const draw = () =>
    box.replaceChildren(cloud.state.signedIn ? account(cloud, options) : entry(cloud, options))
  draw()
  cloud.onChange(draw)
}

/**
 * In compact form the button shows only the icon, so aria-label carries the words.
 */
function entry(cloud: Cloud, { compact }: WidgetOptions): HTMLElement {
  return h(
    'button',
    {
      type: 'button',
      class: 'btn account',
      title: _t('Google hisobi bilan kiring — hujjatlaringiz Google Driveʼga ham saqlanadi'),
      'aria-label': compact && _t('Google orqali kirish'),
      onclick: () => void cloud.signIn(),
    },
    h('span', { html: PERSON }),
    compact ? '' : _t('Google orqali kirish'),
  )
}

function account(cloud: Cloud, { size = 26, compact, extraItems }: WidgetOptions): HTMLElement {
  // The user may be missing even when signed in; name and email are then empty and the picture
  // falls back to '?'.
  const { name = '', email = '', picture } = cloud.state.user ?? {}
  // A function, so the menu shows the state at the click. The item for granting Drive appears only
  // when drive is exactly false.
  const items = (): MenuItem[] => [
    { header: email },
    ...(cloud.state.drive === false
      ? ([
          { label: _t('Driveʼga ruxsat berish'), icon: 'folder', action: () => void cloud.signIn() },
          '-',
        ] satisfies MenuItem[])
      : []),
    ...(extraItems?.() ?? []),
    {
      label: _t('Google Driveʼni ochish'),
      icon: 'folder',
      action: () => void window.open('https://drive.google.com/drive/search?q=Kelvara', '_blank', 'noopener'),
    },
    '-',
    { label: _t('Hisobdan chiqish'), action: () => void cloud.signOut() },
  ]
  // The click handler names the button itself, which works because it runs only after the
  // assignment. A picture is loaded only from an https address. Otherwise a letter stands in: the
  // first of the trimmed name, then of the email, in half the size, so 26 px gives 13 px type.
  const button = h(
    'button',
    {
      type: 'button',
      class: 'btn account',
      title: email,
      'aria-label': email,
      onclick: () => menu(button, items()),
    },
    picture && /^https:/.test(picture)
      ? h('img', {
          class: 'acct-pic',
          src: picture,
          alt: '',
          width: size,
          height: size,
          referrerpolicy: 'no-referrer',
        })
      : h(
          'span',
          {
            class: 'acct-pic',
            style: { width: `${size}px`, height: `${size}px`, fontSize: `${size / 2}px` },
          },
          (name.trim() || email || '?').charAt(0).toUpperCase(),
        ),
    compact ? '' : name,
  )
  return button
}

export const saveItem = (save: () => unknown): MenuItem => ({
  label: _t('Hozir Driveʼga saqlash'),
  icon: 'save',
  // The result is dropped, a promise included, so save has to report its own failures.
  action: () => void save(),
})
