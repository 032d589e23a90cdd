// What lies under or on every slide: the master's elements and the footer.

import type { DeckFooter } from '../../../deck/types'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { modal } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'

export const masterCommands: CommandTable = {
  masterView: {
    label: 'Namuna##master',
    tip: 'Hamma slaydda chiqadigan logotip, yozuv, chiziq',
    icon: 'master',
    inReadOnly: true,
    on: stage => stage.master,
    // Switches the view and then reads stage.master again, so the hint comes on entering the
    // master and not on leaving it.
    run(stage) {
      stage.showMaster(!stage.master)
      if (stage.master)
        toast(
          _t('Namuna: bu yerga qoʻyilgan elementlar (logotip, yozuv, chiziq) barcha slaydlarda chiqadi'),
          4500,
        )
    },
  },
  noMaster: {
    label: 'Namunasiz',
    tip: 'Shu slaydda namuna elementlari koʻrsatilmasin',
    icon: 'noMaster',
    on: ({ master, deck, cur }) => !master && Boolean(deck.slides[cur]?.noMaster),
    run(stage) {
      const slide = stage.deck.slides[stage.cur]
      if (!slide || stage.master) return
      // The flag is removed instead of being set to false, so a slide that shows the master's
      // elements carries no such key.
      if (slide.noMaster) delete slide.noMaster
      else slide.noMaster = true
      stage.changed('slide')
    },
  },
  footer: {
    label: 'Kolontitul',
    tip: 'Slayd raqami, sana va pastki yozuv — hamma slaydlarda',
    icon: 'footer',
    run: askFooter,
  },
}

/**
 * Fills a form from the deck's footer and waits for the answer. The fields are read only
 * afterwards, so the deck stays as it was while the form is open.
 */
async function askFooter(stage: Stage): Promise<void> {
  const { deck } = stage
  // A deck without a footer starts with everything off except skipTitle.
  const { num = false, date = '', text = '', skipTitle = true } = deck.footer ?? {}
  const check = (on: boolean) => h('input', { type: 'checkbox', checked: on })
  const row = (...parts: (Node | string)[]) => h('label', { class: 'choice' }, parts)

  const number = check(num)
  const dated = check(Boolean(date))
  // 'auto' is the one date that isn't taken literally: '01.09.2026' counts as fixed text, while
  // 'auto' and an empty date don't.
  const fixed = Boolean(date) && date !== 'auto'
  // The option for fixed text has an empty value, so that kind.value || day.value below falls
  // through to what was typed.
  const kind = h(
    'select',
    { class: 'sel', 'aria-label': _t('Sana') },
    h('option', { value: 'auto' }, _t('Bugungi sana (saqlash kunidagi)')),
    h('option', { value: '', selected: fixed }, _t('Qatʼiy matn')),
  )
  const day = h('input', {
    class: 'inp',
    value: fixed ? date : '',
    placeholder: '01.09.2026',
    'aria-label': _t('Qatʼiy matn'),
  })
  const written = check(Boolean(text))
  const line = h('input', {
    class: 'inp',
    value: text,
    placeholder: _t('Masalan: tashkilot nomi yoki maʼruza mavzusi'),
    'aria-label': _t('Pastki yozuv'),
  })
  const notOnTitle = check(skipTitle)

  // What isn't chosen can't be filled in; what is filled in is meant.
  const settle = () => {
    kind.disabled = !dated.checked
    day.hidden = kind.value === 'auto'
    day.disabled = !dated.checked
  }
  for (const field of [dated, kind]) field.addEventListener('change', settle)
  // Typing ticks the box and clearing the line unticks it; a line of spaces counts as empty.
  line.addEventListener('input', () => {
    written.checked = line.value.trim() !== ''
  })
  // The listeners run only on later changes, so the first state is set here.
  settle()

  const answer = await modal<'apply' | 'remove' | 'cancel'>(
    _t('Kolontitul (slayd pastidagi yozuvlar)'),
    h(
      'div',
      { class: 'footer-form' },
      row(number, _t('Slayd raqami')),
      row(dated, _t('Sana')),
      h('div', { class: 'footer-date' }, kind, day),
      row(written, _t('Pastki yozuv')),
      line,
      row(notOnTitle, _t('Sarlavha slaydida koʻrsatilmasin')),
    ),
    [
      { label: _t('Olib tashlash'), value: 'remove', danger: true },
      { label: _t('Bekor qilish'), value: 'cancel' },
      { label: _t('Hammasiga qoʻllash'), value: 'apply', primary: true },
    ],
  )
  if (answer !== 'apply' && answer !== 'remove') return
  // A ticked date gives 'auto' or the trimmed text of the day field; an unticked one gives an
  // empty string, whatever the fields hold.
  const footer: DeckFooter = {
    num: number.checked,
    date: dated.checked ? kind.value || day.value.trim() : '',
    text: written.checked ? line.value.trim() : '',
    skipTitle: notOnTitle.checked,
  }
  // Without a number, date or text the footer is removed, even when skipTitle is ticked, as that
  // alone shows nothing.
  if (answer === 'apply' && (footer.num || footer.date || footer.text)) deck.footer = footer
  else delete deck.footer
  stage.changed('deck')
}
