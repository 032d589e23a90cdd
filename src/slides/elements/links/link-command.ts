// The dialog that gives the selected text or elements a link.

import { linkedSlide, slideLink } from '../../../deck/slides/slide-links'
import type { Deck } from '../../../deck/types'
import { h } from '../../../shell/base/dom'
import { COMMON } from '../../../shell/frame/common-commands'
import { _t } from '../../../shell/texts/translate'
import { field } from '../../../shell/ui/fields'
import { modal } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import type { CommandTable } from '../../stage/commands'
import { isTextual } from '../../stage/pointer/start-pointer'
import type { Stage } from '../../stage/stage'
import type { TextEditing } from '../../text/edit-text'
import { linkAt, linkText } from './text-links'

export const linkCommands = (typing: TextEditing): CommandTable => ({
  link: { ...COMMON.link, duringEdit: true, run: stage => askLink(stage, typing) },
})

/**
 * Works on the text being typed if a surface is open, else on the selected elements. The surface
 * is remembered before the dialog opens and compared afterwards, because the user's answer can
 * take any time.
 */
async function askLink(stage: Stage, typing: TextEditing): Promise<void> {
  const { primary } = stage.selection
  if (!primary || !(isTextual(primary) || primary.type === 'image')) {
    toast(_t('Avval matnni yoki elementni tanlang'))
    return
  }
  const surface = typing.open?.surface
  if (!surface) stage.hooks.endText()
  // With several elements the dialog shows the link of the primary one, though the answer goes to
  // all of them.
  const before = surface ? linkAt(surface) : primary.link
  const input = h('input', {
    class: 'inp',
    placeholder: 'https://',
    spellcheck: 'false',
    autocomplete: 'off',
    value: shownLink(before ?? '', stage.deck),
  })
  const hint = surface
    ? _t('Belgilangan matn havolaga aylanadi.')
    : _t('Namoyishda element bosilganda havola ochiladi.')
  const answer = await modal<'remove' | 'cancel' | 'ok'>(
    _t('Havola'),
    h('div', null, field(_t('Manzil (veb-sahifa yoki e-pochta)'), input), h('p', { class: 'hint' }, hint)),
    [
      ...(before ? [{ label: _t('Havolani olib tashlash'), value: 'remove' as const, danger: true }] : []),
      { label: _t('Bekor qilish'), value: 'cancel' },
      { label: 'OK', value: 'ok', primary: true },
    ],
  )
  if (answer !== 'ok' && answer !== 'remove') return
  // An empty address means that the link is removed. OK on an emptied field therefore does the
  // same as the button for removal.
  const address = answer === 'ok' ? typedLink(input.value.trim(), stage.deck) : ''
  // Another window may have ended the typing while the dialog was open.
  if (surface && typing.open?.surface === surface) {
    linkText(surface, address, wordsFor(address, stage.deck))
    stage.changed([])
  } else linkElements(stage, address)
}

function wordsFor(link: string, { slides }: Deck): string {
  const slide = linkedSlide(link, slides)
  return slide === undefined ? link.replace(/^mailto:/i, '') : _t('{n}-slayd', { n: slide + 1 })
}

/** Slides are named by their numbers: "#5". */
function shownLink(link: string, { slides }: Deck): string {
  // The index counts from 0, so the first slide must be told from no slide by comparing with
  // undefined.
  const slide = linkedSlide(link, slides)
  return slide === undefined ? link : `#${slide + 1}`
}

/**
 * "#2" becomes a link with the id of slides[1], so it does not depend on the slide keeping its
 * number.
 */
function typedLink(typed: string, { slides }: Deck): string {
  const slide = /^#\d+$/.test(typed) ? slides[Number(typed.slice(1)) - 1] : undefined
  return slide ? slideLink(slide.id) : wholeAddress(typed)
}

/** People leave the scheme away. */
export function wholeAddress(typed: string): string {
  if (!typed || /^(?:https?|mailto):/i.test(typed)) return typed
  return (typed.includes('@') && !typed.includes('/') ? 'mailto:' : 'https://') + typed
}

/**
 * The selection is read anew after the dialog. If it is empty by then, nothing changes and no
 * notice appears. Removal deletes the property, so no empty link is stored.
 */
function linkElements(stage: Stage, address: string): void {
  const { els } = stage.selection
  if (!els.length) return
  for (const el of els)
    if (address) el.link = address
    else delete el.link
  stage.changed(els)
  toast(address ? _t('Havola qoʻyildi: namoyishda element bosilganda ochiladi') : _t('Havola olib tashlandi'))
}
